/** In place, every order equally likely. */
export function getArrRandomly<T>(list: T[]): T[] {
  for (let at = list.length - 1; at >= 0; at--) {
    const other = Math.floor(Math.random() * (at + 1));
    [list[at], list[other]] = [list[other], list[at]];
  }
  return list;
}

/** The first n after a shuffle of the list itself. */
export function getRandomArr<T>(list: T[] = [], n = 1): (T | undefined)[] {
  getArrRandomly(list);
  return Array.from({ length: n }, (_, at) => list[at]);
}

export function removeSp<T>(list: T[] | null | undefined, entry: T): void {
  const at = list?.indexOf(entry) ?? -1;
  if (at >= 0) list?.splice(at, 1);
}

export function pushSp<T>(list: T[] | null | undefined, entry: T): void {
  if (list && !list.includes(entry)) list.push(entry);
}

/** One record for each index: the first. */
export function pushIndexSp<T extends { index: number }>(list: T[] | null | undefined, record: T): void {
  if (list && !list.some(({ index }) => index === record.index)) list.push(record);
}
