import { beforeEach, expect, test } from 'vitest';
import * as W from '../../framework';
import { CacheData } from '../data/cache-data';
import { MyDramaTemp } from '../data/my-drama-temp';
import { MODES } from '../modes/modes';
import { startNewPlayer } from '../testing/new-player';
import { mendLevelCounters } from './level-counters';

beforeEach(() => startNewPlayer());

const SKIN = 2;

/** Reads the levels, buys a skin and looks up the daily check-in, as the game does. Returns the results. */
function play(): unknown[] {
  mendLevelCounters(CacheData);
  const levels = [W.ICache.getGrade(), CacheData.getWarGrade(), CacheData.getTowerGrade()];
  const rows = [
    MyDramaTemp.getDramaTemp(levels[0]).id,
    MyDramaTemp.getWarTemp(levels[1]).id,
    MyDramaTemp.getTowerTemp(levels[2]).id,
  ];
  const offer = W.ItemBox.getItemState(SKIN);
  W.ICache.setDiamond(offer.conditions[0].price);
  const bought = W.ItemBox.mergeItem(W.ItemBox.getItemState(SKIN), W.ItemBox.CUR_KEY);
  const day = W.CheckinTask.getState(1);
  return [levels, rows, bought, W.ICache.getDiamond(), W.ItemBox.getItemState(SKIN).state, day];
}

test.each<[string, () => void, number[]]>([
  ['levels that don’t exist', () => setLevels(2.5, -3, 0), [2, 1, 1]],
  ['levels as texts', () => setLevels('4', 'x', null), [4, 1, 1]],
  ['an item without a count', () => setRow('user_item_box', SKIN, { num: undefined }), [1, 1, 1]],
  ['a count as a text', () => setRow('user_item_box', SKIN, { num: '0' }), [1, 1, 1]],
  ['a first task that never ended', () => setRow('user_task_box', 0, { ft: 0 }), [1, 1, 1]],
  ['a first task without a time', () => setRow('user_task_box', 0, { ft: undefined }), [1, 1, 1]],
  ['check-ins below zero', () => CacheData.set('check_in', -9), [1, 1, 1]],
])('a save with %s doesn’t stop the game', (_, damage, levels) => {
  damage();
  expect(play()).toEqual([levels, levels, true, 0, 2, 1]);
});

function setLevels(...levels: unknown[]): void {
  for (const [i, { level }] of Object.values(MODES).entries()) CacheData.set(level, levels[i]);
}

function setRow(table: 'user_item_box' | 'user_task_box', id: number, values: object): void {
  Object.assign(W.Cache.item_json[table]![id], values);
}
