import { shuffle } from '../../../../engine';
import * as W from '../../../../framework';

/** Picks `count` random row numbers from `first` to `last`. Numbers repeat only if the range has fewer than `count`. */
export function drawRows(first: number, last: number, count: number): number[] {
  const rows = shuffle(Array.from({ length: last - first + 1 }, (_, i) => first + i));
  return Array.from({ length: count }, (_, i) => rows[i] ?? W.Ran.int(last, first));
}
