import { expect, test } from 'vitest';
import { clock } from '../../engine';
import { PlayerCache } from '../save/player-cache';
import { OperationManager } from './operation-manager';
import { ShareRecord } from './share-record';

const DAY = 86_400_000;

test('a player can share five times per local date', () => {
  PlayerCache.total_type = undefined;
  expect(OperationManager.isCanShareToday()).toBe(false);
  PlayerCache.total_type = {};
  const noon = new Date(2026, 4, 5, 12).getTime();
  for (const now of [noon, noon + DAY, noon - 3 * DAY]) {
    clock.date = () => now;
    const allowed = Array.from({ length: 6 }, () => {
      const can = OperationManager.isCanShareToday();
      OperationManager.addShareToday();
      return can;
    });
    expect(allowed).toEqual([true, true, true, true, true, false]);
  }
  clock.date = () => Date.now();
});

test('only enabled records are shared, and none while the list is empty', () => {
  expect(OperationManager.getOneShareData()).toBeUndefined();
  const rows = [0, 1, 0].map((en, id) => ({ id, en, img: `${id}.jpg`, t: '来' }));
  const records = rows.map(ShareRecord.creatByJson);
  const calls = [null, [], records].map((list) => {
    let called = 0;
    OperationManager.shareData = list;
    OperationManager.shareDataLoad(() => called++);
    return called;
  });
  expect(calls).toEqual([0, 0, 1]);
  expect(OperationManager.getOneShareData()).toMatchObject({ id: 1, title: '来', img_url: 'img/1.jpg' });
  OperationManager.shareData = null;
});
