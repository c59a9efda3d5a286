import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PlayerCache } from '../save/player-cache';
import type { Values } from '../save/stored-values';
import { TestPhone } from '../testing/test-phone';
import { ConditionWatch } from './condition-watch';
import { EquipBox } from './equip-box';

let phone: TestPhone;

const SWORD = 2;
const BLADE = 3;
const text = JSON.stringify;
const ATTACK = { k: 'atk', main: true, m: 'f1|f2', f1: 'table:grow_weapon' };

beforeEach(() => {
  phone = new TestPhone();
  phone.start((tables) => {
    const items = tables.item_lib;
    Object.assign(items[SWORD], {
      f1: text([ATTACK, { k: 'crit', d: 1, u: 3 }]),
      f2: text([{ k: 'luck', m: 'f1 f2', f1: 'js:none', f2: 'js:luck' }]),
      f3: 4,
    });
    Object.assign(items[BLADE], {
      f1: text([
        { k: 'inherit', u: SWORD },
        { k: 'inherit', u: BLADE },
        { k: 'crit', d: 5, u: 5 },
      ]),
      f3: 9,
    });
    // This item has a rule for its main property only, so that no random properties can be added.
    Object.assign(items[4], { f1: text([ATTACK]), f3: 3 });
  });
  EquipBox.setFormulas(Object.values({ luck: (level: number) => 10 + level }));
});

describe('equipment', () => {
  it('inherits rules, which its own rules replace', () => {
    const specs = EquipBox.getPropSpecs(BLADE, 0).map(({ k, u }) => [k, u]);
    expect(specs).toEqual([
      ['atk', undefined],
      ['crit', 5],
    ]);
    const value = (level: number) => new EquipBox().mainValueAt(BLADE, level);
    expect([value(5), value(13)]).toEqual([38, undefined]);
    const [luck] = EquipBox.getPropSpecs(SWORD, 1);
    expect(EquipBox.propValue(SWORD, luck, 2)).toMatchObject({ k: 'luck', v: 12 });
  });

  it('gets its main and random properties, levels up, and gets new random ones', () => {
    const random = vi.spyOn(Math, 'random').mockReturnValue(0);
    const id = EquipBox.addEquip(EquipBox.makeEquip(SWORD, 11));
    random.mockRestore();
    expect(id).toBe(1);
    const values = () => EquipBox.getEquipProps(id, 0).map(({ k, v }) => [k, v]);
    expect(values()).toEqual([['atk', 90], ...new Array(3).fill(['crit', 1])]);
    EquipBox.levelUp(id);
    expect(values()[0]).toEqual(['atk', 99]);
    EquipBox.levelUp(id);
    expect([EquipBox.getEquip(id)?.lv, values()[0]]).toEqual([13, ['atk', 99]]);
    EquipBox.rerollEquip(id);
    expect(EquipBox.getEquipProps(id, 0).length + EquipBox.getEquipProps(id, 1).length).toBe(4);
    expect(EquipBox.makeEquip(4, 1).bp).toHaveLength(1);
  });

  it('keeps its ids after a restart, even if rows were lost or removed', () => {
    const ids = [SWORD, BLADE, 4].map((item) => EquipBox.addEquip(EquipBox.makeEquip(item, 0)));
    expect([ids, EquipBox.removeEquip(1), EquipBox.removeEquip(0)]).toEqual([[1, 2, 3], true, false]);
    phone.frame();
    const record = phone.saved;
    record.user_equip_box!.splice(1, 0, null as unknown as Values);
    phone.save(record);
    phone.start();
    expect(EquipBox.user_equip_box.map(({ id }) => id)).toEqual([0, 2, 3]);
    expect([EquipBox.nextId(), EquipBox.getEquip(3)?.iid]).toEqual([4, 4]);
  });
});

describe('conditions', () => {
  it.each([
    ['gold>=300', true],
    ['gold>=301', false],
    ['gold==300', true],
    ['gold<5', false],
    ['watch==1:sd==0', true],
    ['watch==1:sd>=1', false],
    ['other==1:sd==0', false],
  ])('%s is %s', (condition, holds) => {
    PlayerCache.set('gold', 300);
    ConditionWatch.user_watch_box = [{}, { sd: 0 }];
    expect(ConditionWatch.evalCondition(condition)).toBe(holds);
  });

  it('fire only once, even after a restart', () => {
    const start = () =>
      phone.start((tables) => {
        const conditions = ['', '', 'gold>=500', 'gold>=0', ''];
        tables.watch_lib = conditions.map((cond, i) => ({ id: i, ty: i === 3 ? 3 : 1, cond }));
        tables.user_watch_box = conditions.slice(1).map((_, id) => ({ id, sd: 0 }));
      });
    const fired = () => {
      const ids: unknown[] = [];
      ConditionWatch.checkAll(({ id }) => ids.push(id));
      return ids;
    };
    start();
    PlayerCache.set('gold', 499);
    expect([fired(), fired()]).toEqual([[1], []]);
    PlayerCache.set('gold', 500);
    phone.frame();
    start();
    expect([fired(), fired()]).toEqual([[2], []]);
  });
});
