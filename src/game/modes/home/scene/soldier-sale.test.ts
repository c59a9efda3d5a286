import { beforeEach, expect, test, vi } from 'vitest';
import * as Ad from '../../../../ads';
import * as W from '../../../../framework';
import { CacheData } from '../../../data/cache-data';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import { Synthetic } from '../board/synthetic';
import type { HomeMode } from '../home-mode';
import { openField } from '../testing/finish-field';
import { fillBoard, saveBoard, takeOverBoard } from './board-record';
import { buySoldier, payForSoldier, takePaidSoldier } from './soldier-sale';

let home: HomeMode;
beforeEach(() => {
  vi.restoreAllMocks();
  home = openField().home;
});

const board = () =>
  Object.fromEntries(Synthetic.cells.map(({ dock, role_temp }) => [dock.index, role_temp.rid]));

/** Ends the level and opens the next one with the same saved board. */
function nextLevel(): void {
  home.build.over = true;
  const record = GameData.save_date_list;
  home = openField().home;
  GameData.save_date_list = record;
  fillBoard(home);
}

test('a new player has a ranged soldier in the back row', () => {
  CacheData.set('cell_date', '[]');
  takeOverBoard();
  fillBoard(home);
  expect(board()).toEqual({ 14: 2001 });
});

test('a paid soldier is saved at once and is on the board in the next level', () => {
  W.ICache.setGold(3000);
  CacheData.set('buy_jin_gold', 2900);
  GameData.save_date_list = [{ index: 0, rid: 1003 }];
  fillBoard(home);
  buySoldier(home, 1);
  expect([board(), W.ICache.getGold()]).toEqual([{ 0: 1003, 1: 1002 }, 100]);
  expect(CacheData.getCellDate()).toEqual([
    { index: 0, rid: 1003 },
    { index: -1, rid: 1002 },
  ]);
  nextLevel();
  expect(board()).toEqual({ 0: 1003, 1: 1002 });
  saveBoard();
  expect(CacheData.getCellDate()).toEqual([
    { index: 0, rid: 1003 },
    { index: 1, rid: 1002 },
  ]);
});

test('a soldier paid for after the end of a level, or with a full board, comes to the next board', () => {
  const { build } = home;
  nextLevel();
  takePaidSoldier(home, 2005, 'playMuc', build);
  expect(board()).toEqual({});
  for (let dock = 0; dock < 15; dock++) home.onBtnAdd(1001);
  takePaidSoldier(home, 2006, 'playMuc', home.build);
  saveBoard();
  expect(GameData.save_date_list.slice(14)).toEqual([
    { index: 14, rid: 1001 },
    { index: -1, rid: 2005 },
    { index: -1, rid: 2006 },
  ]);
  GameData.save_date_list = GameData.save_date_list.slice(14);
  nextLevel();
  expect(board()).toEqual({ 0: 2005, 1: 2006, 14: 1001 });
});

test('a soldier whose file fails to load is kept for the next level', () => {
  const { build } = home;
  const { G } = build;
  vi.spyOn(build, 'G').mockImplementation((id, done) => {
    if (id === 1003) done(null);
    else G.call(build, id, done);
  });
  GameData.save_date_list = [
    { index: 0, rid: 1003 },
    { index: 1, rid: 1001 },
  ];
  fillBoard(home);
  expect(board()).toEqual({ 1: 1001 });
  saveBoard();
  nextLevel();
  expect(board()).toEqual({ 0: 1003, 1: 1001 });
});

test('saved soldiers come to the board before those owed to the player; unknown ones are left out', () => {
  GameData.save_date_list = [
    { index: -1, rid: 1004 },
    { index: 99, rid: 7 },
    { index: 99, rid: 1005 },
    ...Array.from({ length: 12 }, (_, index) => ({ index, rid: 1001 })),
  ];
  CacheData.set('unused_role', 1);
  CacheData.set('up_unused_role', 5);
  fillBoard(home);
  expect(board()).toMatchObject({ 11: 1001, 12: 1004, 13: 1005, 14: 1001 });
  expect([CacheData.get('unused_role'), CacheData.get('up_unused_role')]).toEqual([0, 5]);
});

test('a full board costs the player nothing, and a video only pays if the setting allows it', () => {
  const video = vi.spyOn(Ad, 'showVideoAd').mockImplementation((onReward) => onReward?.());
  vi.spyOn(Ad, 'showToast').mockImplementation(() => {});
  W.ICache.setGold(100);
  const price = CacheData.get('buy_yuan_gold');
  buySoldier(home, 2);
  expect([board(), video.mock.calls.length]).toEqual([{}, 0]);
  SwitchM0.is_up_video = 1;
  buySoldier(home, 2);
  expect([board(), W.ICache.getGold(), CacheData.get('buy_yuan_gold')]).toEqual([{ 0: 2001 }, 100, price]);
  SwitchM0.is_up_video = 0;
  for (let dock = 1; dock < 15; dock++) home.onBtnAdd(1001);
  W.ICache.setGold(1000);
  buySoldier(home, 1);
  expect(W.ICache.getGold()).toBe(1000);
});

test('of two soldiers saved on one dock, the second gets another dock', () => {
  CacheData.setCellDate([
    { index: 3, rid: 1003 },
    { index: 3, rid: 1009 },
    { index: 0, rid: 2002 },
  ]);
  takeOverBoard();
  fillBoard(home);
  expect(board()).toEqual({ 0: 2002, 1: 1009, 3: 1003 });
  saveBoard();
  expect(CacheData.getCellDate()).toEqual([
    { index: 0, rid: 2002 },
    { index: 1, rid: 1009 },
    { index: 3, rid: 1003 },
  ]);
});

test('purchases other than soldiers cost 100 and raise no price', () => {
  const paid = vi.fn();
  vi.spyOn(Ad, 'showToast').mockImplementation(() => {});
  W.ICache.setGold(150);
  const prices = () => ['buy_jin_gold', 'buy_yuan_gold'].map((key) => W.Cache.get(key));
  const before = prices();
  for (let i = 0; i < 2; i++) payForSoldier(3, paid);
  expect([paid.mock.calls, W.ICache.getGold()]).toEqual([[[true], [false]], 50]);
  expect(prices()).toEqual(before);
});
