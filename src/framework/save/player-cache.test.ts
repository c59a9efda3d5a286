import { beforeEach, describe, expect, it, vi } from 'vitest';
import { metaTables } from '../../content/tables';
import { clock, page } from '../../engine';
import { TestPhone } from '../testing/test-phone';
import { PlayerCache as Cache } from './player-cache';
import type { PlayerTables } from './player-tables';
import { PlayerValues } from './player-values';

const TABLES = metaTables();
const { gold: START_GOLD } = TABLES.total_type;

let phone: TestPhone;
beforeEach(() => {
  phone = new TestPhone();
});

describe('player cache', () => {
  it('writes the start values as the first save', () => {
    phone.start();
    expect(phone.writes).toBe(0);
    phone.frame();
    const { saved } = phone;
    expect(Object.keys(saved)).toEqual([
      'version',
      'total_type',
      'user_item_box',
      'user_task_box',
      'user_equip_box',
      'res',
    ]);
    expect([saved.version, saved.total_type]).toEqual([TABLES.version, TABLES.total_type]);
    expect([saved.user_item_box.length, saved.user_task_box.length]).toEqual([
      TABLES.user_item_box.length,
      TABLES.user_task_box.length,
    ]);
    expect(saved.res).toEqual({ ext_a: {}, ext_b: {} });
  });

  it.each(['_ItemBox', '_TaskBox', '_EquipBox', '_ConditionWatch'] as const)(
    'is still used by %s after this class has loaded its tables again',
    (name) => {
      phone.start();
      Cache[name].load(Cache.item_json as PlayerTables);
      expect(Cache[name]._C).toBe(Cache);
    },
  );

  it('keeps the progress of a save from another version', () => {
    phone.start();
    PlayerValues.addGold(50);
    phone.frame();
    const old = phone.saved;
    old.version = 1;
    delete old.total_type.tower_grade;
    Object.assign(old.total_type, { war_grade: null, retired: 7 });
    old.user_item_box.length = 20;
    old.user_item_box[2].num = 3;
    phone.save(old);

    phone.start();
    expect(['gold', 'tower_grade', 'war_grade', 'retired'].map(Cache.get)).toEqual([
      START_GOLD + 50,
      1,
      1,
      7,
    ]);
    expect(Cache._ItemBox.user_item_box).toHaveLength(TABLES.user_item_box.length);
    expect(Cache._ItemBox.user_item_box[2].num).toBe(3);
    phone.frame();
    expect([phone.saved.version, phone.saved.total_type.tower_grade]).toEqual([TABLES.version, 1]);
  });

  it('uses a save of its own version unchanged', () => {
    phone.start();
    phone.frame();
    const record = phone.saved;
    delete record.total_type.tower_grade;
    phone.save(record);
    phone.start();
    phone.frame();
    expect(Cache.get('tower_grade')).toBeUndefined();
    expect(phone.writes).toBe(1);
    Cache.add('tower_grade', 2);
    expect(Cache.get('tower_grade')).toBe(2);
  });

  it('can replace its save by an older one while the game runs', () => {
    phone.start();
    phone.frame();
    const old = phone.saved;
    old.version = 1;
    old.total_type.gold = 7;
    delete old.user_equip_box![0].st;
    const { _EquipBox: box } = Cache;
    box.addEquip(box.createEquip(2));
    Cache.restoreArchive(old as unknown as Record<string, unknown>);
    expect([Cache.get('gold'), Cache._EquipBox.user_equip_box]).toEqual([
      7,
      [expect.objectContaining({ st: 0 })],
    ]);
  });

  it.each([
    ['half a record', `{"version":${TABLES.version},"total_type":{"gold":9`, START_GOLD],
    ['a list', [1, 2], START_GOLD],
    ['no tables', { version: TABLES.version, total_type: { gold: 9 } }, 9],
    [
      'lost rows',
      { version: TABLES.version, total_type: { gold: 9 }, user_item_box: [], user_task_box: [{}] },
      9,
    ],
    [
      'broken rows',
      { version: 1, total_type: { gold: 9 }, user_item_box: [null, 5], user_task_box: 'x', res: 3 },
      9,
    ],
    ['a lost number', { version: TABLES.version, total_type: { gold: null } }, START_GOLD],
    ['a later version', { version: 99999999, total_type: { gold: 9 }, user_new_box: [] }, 9],
  ])('starts with a damaged or newer save (%s) and keeps what is readable', (_, record, gold) => {
    phone.save(record);
    phone.start();
    expect(Cache.get('gold')).toBe(gold);
    expect(Cache._ItemBox.getItemState(2).state).toBe(0);
    expect(Cache._CheckinTask.getState(1)).toBe(1);
    Cache.setExtA('seen', 1);
    expect(Cache.getExtA('seen')).toBe(1);
  });
});

describe('saving', () => {
  beforeEach(() => {
    phone.start();
    phone.frame();
    phone.writes = 0;
  });

  it('writes once per frame, and later changes in the next frame', () => {
    for (let i = 0; i < 3; i++) PlayerValues.saveData();
    clock.later(phone, () => {
      PlayerValues.setGold(77);
      PlayerValues.saveData();
    });
    phone.frame();
    expect([phone.writes, phone.saved.total_type.gold]).toEqual([1, START_GOLD]);
    phone.frame();
    expect([phone.writes, phone.saved.total_type.gold]).toEqual([2, 77]);
    phone.frame();
    expect(phone.writes).toBe(2);
  });

  it('writes at once while the page is hidden, as there are no frames then', () => {
    PlayerValues.setGold(1);
    PlayerValues.saveData();
    page.set(true);
    expect(phone.saved.total_type.gold).toBe(1);
    PlayerValues.setGold(2);
    PlayerValues.saveData();
    expect(phone.saved.total_type.gold).toBe(2);
    page.set(false);
    phone.frame();
    expect(phone.writes).toBe(2);
  });

  it('survives a full storage and tries again at the next request', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const refused = vi.spyOn(Cache, 'onRefused');
    phone.full = true;
    PlayerValues.setGold(5);
    for (let i = 0; i < 3; i++) PlayerValues.saveData();
    for (let i = 0; i < 3; i++) phone.frame();
    expect([warn.mock.calls.length, refused.mock.calls.length]).toEqual([1, 1]);
    phone.full = false;
    PlayerValues.saveData();
    phone.frame();
    expect(phone.saved.total_type.gold).toBe(5);
    warn.mockRestore();
  });

  it('never overwrites the save before the tables are read', () => {
    Cache.setPf('short');
    phone.frame();
    Cache.total_type = undefined;
    Cache.i({ n: 'tester' });
    expect(Cache.getPf()).toBe('short');
    Cache.clearPf();
    phone.frame();
    expect(phone.writes).toBe(1);
    expect(phone.saved.total_type.gold).toBe(START_GOLD);
  });
});

it('recognises a new day by the local date', () => {
  phone.start();
  expect(PlayerValues.checkIsNewDay()).toBe(true);
  PlayerValues.setLoginTime();
  expect(PlayerValues.checkIsNewDay()).toBe(false);
  phone.time = new Date(2026, 4, 10, 23, 59).getTime();
  expect(PlayerValues.checkIsNewDay()).toBe(false);
  phone.time = new Date(2026, 4, 11, 0, 1).getTime();
  expect(PlayerValues.checkIsNewDay()).toBe(true);
  phone.time = new Date(2026, 5, 10, 12).getTime();
  expect(PlayerValues.checkIsNewDay()).toBe(true);
});
