import { MyDramaTemp } from '../../../data/my-drama-temp';

let drawn: { grade: number; row: MyDramaTemp } | null = null;

/**
 * Row of a level. Past the end of the table it is drawn, once: its track is fetched before it is built, and a lost one
 * comes back.
 */
export function levelAt(grade: number): MyDramaTemp {
  if (drawn?.grade !== grade) drawn = { grade, row: MyDramaTemp.getDramaTemp(grade, grade) };
  return drawn.row;
}
