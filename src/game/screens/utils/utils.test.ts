import { expect, test } from 'vitest';
import { UiUtils } from './ui-utils';

test('times and numbers are formatted', () => {
  const { time2Countdown, time3Countdown, toGold } = UiUtils;
  expect([1234, 999, 125000].map(time2Countdown)).toEqual(['01:23', '00:99', '25:00']);
  expect([125000, 180000, 119500].map(time3Countdown)).toEqual(['02:05', '03:00', '02:00']);
  expect([999, 1099, 1500, 2000, 12345].map(toGold)).toEqual(['999', '1k', '1k5', '2k', '12k3']);
});

test('lists take each entry and each index only once', () => {
  const list = [1, 2, 1];
  UiUtils.removeSp(list, 1);
  UiUtils.pushSp(list, 2);
  expect(list).toEqual([2, 1]);
  const records = [{ index: 1, rid: 5 }];
  UiUtils.pushIndexSp(records, { index: 1, rid: 6 });
  UiUtils.pushIndexSp(records, { index: 2, rid: 7 });
  expect(records.map(({ rid }) => rid)).toEqual([5, 7]);
  expect([...UiUtils.getRandomArr([1, 2, 3], 3)].sort()).toEqual([1, 2, 3]);
});
