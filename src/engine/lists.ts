/** Takes the first entry equal to this one out; false when there is none. */
export function removeFrom<T>(list: T[], entry: T): boolean {
  const at = list.indexOf(entry);
  if (at < 0) return false;
  list.splice(at, 1);
  return true;
}

/** Draws the last `count` entries from the whole list, in place and each order equally likely. */
export function shuffle<T>(list: T[], count = list.length): T[] {
  for (let i = list.length - 1; i >= list.length - count; i--) {
    const other = Math.floor(Math.random() * (i + 1));
    [list[i], list[other]] = [list[other], list[i]];
  }
  return list;
}
