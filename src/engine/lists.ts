/** Removes the first occurrence of an entry; false if the list doesn't contain it. */
export function removeFrom<T>(list: T[], entry: T): boolean {
  const at = list.indexOf(entry);
  if (at < 0) return false;
  list.splice(at, 1);
  return true;
}

/** Shuffles the list in place. With `count`, only moves that many random entries to the end of the list. */
export function shuffle<T>(list: T[], count = list.length): T[] {
  for (let i = list.length - 1; i >= list.length - count; i--) {
    const other = Math.floor(Math.random() * (i + 1));
    [list[i], list[other]] = [list[other], list[i]];
  }
  return list;
}
