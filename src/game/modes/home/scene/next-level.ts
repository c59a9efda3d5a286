import * as W from '../../../../framework';
import { MyDramaTemp } from '../../../data/my-drama-temp';

let next: { grade: number; row: MyDramaTemp } | null = null;

/**
 * Row of the level to be built. Past the end of the table it is drawn, and stays the same until the build: its track
 * is fetched before.
 */
export function nextLevel(): MyDramaTemp {
  const grade = W.ICache.getGrade();
  if (next?.grade !== grade) next = { grade, row: MyDramaTemp.getDramaTemp(grade) };
  return next.row;
}

/** The same, for its build. Who loses it or plays it again gets another one. */
export function takeLevel(): MyDramaTemp {
  const row = nextLevel();
  next = null;
  return row;
}
