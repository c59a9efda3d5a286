import * as W from '../../../../framework';

/** In any order, each equally likely. */
export function shuffled<T>(list: readonly T[]): T[] {
  const result = [...list];
  for (let i = result.length - 1; i > 0; i--) {
    const j = Math.floor(Math.random() * (i + 1));
    [result[i], result[j]] = [result[j], result[i]];
  }
  return result;
}

/** So many of the rows from the first to the last: each once, and any of them when there are not enough. */
export function drawRows(first: number, last: number, count: number): number[] {
  const rows = shuffled(Array.from({ length: last - first + 1 }, (_, i) => first + i));
  return Array.from({ length: count }, (_, i) => rows[i] ?? W.Ran.int(last, first));
}
