import { expect, test } from 'vitest';
import * as W from '../../../../framework';
import { startNewPlayer } from '../../../testing/new-player';
import { levelAt } from './drawn-level';

test('a level past the end of the table is the one whose track was fetched, also when it is played again', () => {
  startNewPlayer();
  const last = W.DramaTemp.list.length - 1;
  W.ICache.setGrade(last);
  for (let grade = last; grade < last + 20; grade++) {
    const fetched = levelAt(grade + 1);
    W.ICache.addGrade();
    expect(fetched).toBeDefined();
    expect([levelAt(grade + 1), levelAt(grade + 1)]).toEqual([fetched, fetched]);
  }
  expect(levelAt(2)).toBe(W.DramaTemp.list[2]);
});
