import { expect, test } from 'vitest';
import type { ModeName } from '../modes';
import { levelReward } from './level-reward';
import { multiplierAt } from './multiplier';

test.each<[ModeName, number, number, number]>([
  ['home', 1, 100, 10],
  ['home', 2, 180, 18],
  ['home', 10, 2339, 234],
  ['war', 1, 150, 15],
  ['tower', 6, 200, 20],
])('%s: level %d pays %d if won, %d if lost', (mode, grade, won, lost) => {
  expect([levelReward(mode, grade, true), levelReward(mode, grade, false)]).toEqual([won, lost]);
});

test('the arrow chooses the factor; outside the dial the last factor stays', () => {
  const degrees = [-101, -100, -37, -36.9, 23, 23.1, 60, 60.1, 100, 100.1];
  expect(degrees.map((at) => multiplierAt(at, 1))).toEqual([1, 2, 2, 3, 3, 4, 4, 5, 5, 1]);
});
