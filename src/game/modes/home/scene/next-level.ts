import { MyDramaTemp } from '../../../data/my-drama-temp';

let next: { grade: number; row: MyDramaTemp } | null = null;

/**
 * Row of the level to be built. Past the end of the table it is drawn, and stays the same until the build: its track
 * is fetched before.
 */
export function nextLevel(grade: number): MyDramaTemp {
  if (next?.grade !== grade) next = { grade, row: MyDramaTemp.getDramaTemp(grade, grade) };
  return next.row;
}

/** The same, for its build. Who loses it or plays it again gets another one. */
export function takeLevel(grade: number): MyDramaTemp {
  const row = nextLevel(grade);
  next = null;
  return row;
}
