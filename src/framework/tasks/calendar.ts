/** Date in the player's own time zone, as text. */
export function localDate(time: number): string {
  const date = new Date(time);
  return `${date.getFullYear()}-${String(date.getMonth() + 1).padStart(2, '0')}-${date.getDate()}`;
}

export const isSameDay = (a: number, b: number): boolean => localDate(a) === localDate(b);

/** Last millisecond of the local day, which may have 23 or 25 hours. */
export const endOfDay = (time: number): number => new Date(time).setHours(24, 0, 0, 0) - 1;
