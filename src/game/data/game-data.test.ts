import { beforeEach, describe, expect, it, vi } from 'vitest';
import { designTables, metaTables } from '../../content/tables';
import { frame } from '../../engine';
import * as W from '../../framework';
import { startNewPlayer } from '../testing/new-player';
import { CacheData } from './cache-data';
import { MyDramaTemp } from './my-drama-temp';
import { keepSoldier, paySoldier, soldierOnSale, soldierPrice } from './paid-soldiers';

let saved: Record<string, unknown>;

beforeEach(() => {
  saved = {};
  frame.drawing = false;
  startNewPlayer((_key, text) => {
    saved = JSON.parse(text).total_type ?? saved;
  });
});

describe('game values', () => {
  it('reads every value as a number', () => {
    expect([CacheData.get('turn_num'), W.Cache.get('turn_num')]).toEqual([0, 0]);
    CacheData.add('turn_num');
    CacheData.set('free_turn', 'broken');
    expect([CacheData.get('turn_num'), CacheData.get('free_turn')]).toEqual([1, 0]);
    CacheData.addPhysical(9);
    expect(CacheData.getPhysical()).toBe(5);
    CacheData.decPhysical(7);
    expect(CacheData.getPhysical()).toBe(0);
  });

  it.each([
    ['[]', []],
    ['[{"index":2,"rid":1001},null,{"index":3}]', [{ index: 2, rid: 1001 }]],
    ['[{"index":2', []],
    [0, []],
  ])('reads the board %s', (text, board) => {
    CacheData.set('cell_date', text);
    expect(CacheData.getCellDate()).toEqual(board);
  });

  it('stores lists as JSON; a damaged text gives an empty list', () => {
    CacheData.set('stone_list', '[3,');
    CacheData.addToList('stone_list', 5);
    CacheData.addToList('stone_list', { id: 6 });
    CacheData.addToList('stone_list', 7);
    CacheData.removeFromList('stone_list', 0);
    expect([CacheData.getList('stone_list'), W.Cache.get('stone_list')]).toEqual([
      [{ id: 6 }, 7],
      '[{"id":6},7]',
    ]);
    expect(CacheData.getList('treasure_list')).toEqual([]);
  });

  it('offers skins that the player does not own', () => {
    const skins = metaTables().item_lib.filter(({ ty, sid }) => ty === 1 && sid === 1);
    expect(CacheData.getLockArr().map((item) => item.id)).toEqual(skins.slice(1).map(({ id }) => id));
    for (const item of CacheData.getLockArr().slice(1)) W.ItemBox.incItem(item);
    expect(CacheData.getLockItem()?.id).toBe(2);
    expect(CacheData.getLockItemByArr()).toBeUndefined();
    W.ItemBox.incItem(W.ItemBox.getItemByID(2));
    expect([CacheData.getLockItem(), CacheData.getUnlockedWeapon()]).toEqual([undefined, undefined]);
  });
});

describe('soldiers for gold', () => {
  it('raises the price, and sells merge level 2 from a price of 3000 on', () => {
    W.ICache.setGold(100_000);
    CacheData.set('buy_jin_gold', 2800);
    expect([paySoldier('near'), soldierOnSale('near')]).toEqual([true, 1001]);
    expect([paySoldier('near'), soldierOnSale('near')]).toEqual([true, 1002]);
    CacheData.set('buy_yuan_gold', 5000);
    paySoldier('far');
    expect([CacheData.get('buy_yuan_gold'), soldierOnSale('far')]).toEqual([5000, 2002]);
    expect([W.ICache.getGold(), CacheData.get('gold_cost')]).toEqual([100_000 - 10_700, 10_700]);
    W.ICache.setGold(2999);
    expect(paySoldier('near')).toBe(false);
    expect([W.ICache.getGold(), CacheData.get('buy_jin_gold')]).toEqual([2999, 3000]);
  });

  it('never asks for more than 5000, whatever was stored', () => {
    W.ICache.setGold(5001);
    CacheData.set('buy_jin_gold', 1e9);
    expect([soldierPrice('near'), paySoldier('near'), soldierPrice('near')]).toEqual([5000, true, 5000]);
    expect(W.ICache.getGold()).toBe(1);
  });

  it('saves a bought soldier at once, not only when the player attacks', () => {
    const board = [{ index: 4, rid: 1003 }];
    keepSoldier(board, 1001);
    keepSoldier(board, 1001);
    frame.render();
    expect(JSON.parse(String(saved.cell_date))).toEqual([
      { index: 4, rid: 1003 },
      { index: -1, rid: 1001 },
      { index: -1, rid: 1001 },
    ]);
  });
});

describe('design tables', () => {
  it('gives the row of a level, and a random row past the end of the table', () => {
    const { drama_temp, war_temp, tower_temp } = designTables();
    const last = [drama_temp, war_temp, tower_temp].map((rows) => rows.length - 1);
    const row = drama_temp[last[0]];
    W.ICache.setGrade(last[0]);
    expect(MyDramaTemp.getDramaTemp(last[0])).toMatchObject({
      rid: row.rid,
      fl: JSON.parse(String(row.fl)).map(String),
    });
    const [home, war, tower] = last.map((id) => id + 1);
    W.ICache.setGrade(home);
    CacheData.setWarGrade(war);
    CacheData.setTowerGrade(tower);
    const draw = vi.spyOn(Math, 'random');
    for (const [random, ids] of [
      [0, [3, 3, 3]],
      [0.999, last],
    ] as const) {
      draw.mockReturnValue(random);
      const rows = [
        MyDramaTemp.getDramaTemp(home),
        MyDramaTemp.getWarTemp(war),
        MyDramaTemp.getTowerTemp(tower),
      ];
      expect(rows.map((row) => row.id)).toEqual(ids);
    }
    draw.mockRestore();
  });

  it('finds soldiers by model and has an empty row 0 in every list', () => {
    expect(MyDramaTemp.getRoleTemp('1014')?.id).toBe(14);
    expect(MyDramaTemp.getRoleTemp(1015)).toBeUndefined();
    const { role_temp, drama_temp } = designTables();
    const { rid, hp, icon } = role_temp[28];
    expect(MyDramaTemp.role_temp_list[28]).toMatchObject({ rid, hp, icon });
    expect([MyDramaTemp.Get(100)?.id, MyDramaTemp.Get(-1)]).toEqual([drama_temp.length - 1, undefined]);
    expect(MyDramaTemp.Get(0)).toMatchObject({
      id: 0,
      rid: 0,
      fl: undefined,
      bl: undefined,
      enum: undefined,
    });
    expect(MyDramaTemp.tower_temp_list[0]).toEqual({ id: 0, rid: 0, bg: 0 });
  });
});
