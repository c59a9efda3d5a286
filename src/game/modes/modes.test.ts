import { expect, test } from 'vitest';
import { firstMode } from './modes';

test.each([
  [0, 'home'],
  [1, 'war'],
  [2, 'tower'],
  [9, 'home'],
])('with the remote switch at %i the game starts in the mode %s', (place, mode) => {
  expect(firstMode(place)).toBe(mode);
});
