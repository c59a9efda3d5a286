import { expect, test } from 'vitest';
import * as W from '../../../../framework';
import { startNewPlayer } from '../../../testing/new-player';
import { nextLevel, takeLevel } from './next-level';

test('past the end of the table each build draws a level, whose track was fetched before', () => {
  startNewPlayer();
  const last = W.DramaTemp.list.length - 1;
  const built = new Set<unknown>();
  for (let i = 0; i < 40; i++) {
    const fetched = nextLevel(last + 1);
    expect([nextLevel(last + 1), takeLevel(last + 1)]).toEqual([fetched, fetched]);
    built.add(fetched);
  }
  expect(built.size).toBeGreaterThan(1);
  expect([takeLevel(2), takeLevel(2)]).toEqual([W.DramaTemp.list[2], W.DramaTemp.list[2]]);
});
