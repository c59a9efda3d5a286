import { removeFrom, shuffle } from '../../../engine';

/** Shuffles a list in place; every order is equally likely. */
export const getArrRandomly = <T>(list: T[]): T[] => shuffle(list);

/** Shuffles the list itself and returns its first `n` entries. */
export function getRandomArr<T>(list: T[] = [], n = 1): (T | undefined)[] {
  getArrRandomly(list);
  return Array.from({ length: n }, (_, at) => list[at]);
}

export function removeSp<T>(list: T[] | null | undefined, entry: T): void {
  if (list) removeFrom(list, entry);
}

export function pushSp<T>(list: T[] | null | undefined, entry: T): void {
  if (list && !list.includes(entry)) list.push(entry);
}

/** Adds a record unless the list already has one with the same `index`. */
export function pushIndexSp<T extends { index: number }>(list: T[] | null | undefined, record: T): void {
  if (list && !list.some(({ index }) => index === record.index)) list.push(record);
}
