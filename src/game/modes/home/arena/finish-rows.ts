import { shuffle } from '../../../../engine';
import * as W from '../../../../framework';

/** So many of the rows from the first to the last: each once, and any of them when there are not enough. */
export function drawRows(first: number, last: number, count: number): number[] {
  const rows = shuffle(Array.from({ length: last - first + 1 }, (_, i) => first + i));
  return Array.from({ length: count }, (_, i) => rows[i] ?? W.Ran.int(last, first));
}
