import * as W from '../../../../framework';
import { MyDramaTemp } from '../../../data/my-drama-temp';

let next: { grade: number; row: MyDramaTemp } | null = null;

/**
 * Returns the next level's row in the level table; after the last level, a random one. The row stays the same until the
 * level is built, because its track is loaded in advance.
 */
export function nextLevel(): MyDramaTemp {
  const grade = W.ICache.getGrade();
  if (next?.grade !== grade) next = { grade, row: MyDramaTemp.getDramaTemp(grade) };
  return next.row;
}

/** Returns the row of `nextLevel` for the build of the level. A random row is used for one build only. */
export function takeLevel(): MyDramaTemp {
  const row = nextLevel();
  next = null;
  return row;
}
