import { expect, test } from 'vitest';
import * as W from '../../../../framework';
import { startNewPlayer } from '../../../testing/new-player';
import { nextLevel, takeLevel } from './next-level';

test('past the end of the table each build gets a random level, the one whose track was loaded ahead', () => {
  startNewPlayer();
  const { list } = W.DramaTemp;
  W.ICache.setGrade(list.length);
  const built = new Set<unknown>();
  for (let i = 0; i < 40; i++) {
    const fetched = nextLevel();
    expect([nextLevel(), takeLevel()]).toEqual([fetched, fetched]);
    built.add(fetched);
  }
  expect(built.size).toBeGreaterThan(1);
  W.ICache.setGrade(2);
  expect([takeLevel(), takeLevel()]).toEqual([list[2], list[2]]);
});
