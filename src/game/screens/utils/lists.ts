import { removeFrom, shuffle } from '../../../engine';

/** In place, every order equally likely. */
export const getArrRandomly = <T>(list: T[]): T[] => shuffle(list);

/** The first n after a shuffle of the list itself. */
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

/** One record for each index: the first. */
export function pushIndexSp<T extends { index: number }>(list: T[] | null | undefined, record: T): void {
  if (list && !list.some(({ index }) => index === record.index)) list.push(record);
}
