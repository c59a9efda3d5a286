/** Time units from days to hundredths of a second: the bit that selects the unit in a mask, and its length in ms. */
const UNITS = [
  [16, 86_400_000],
  [8, 3_600_000],
  [4, 60_000],
  [2, 1000],
  [1, 10],
];

/**
 * Formats a duration in the time units selected by `mask`: 125 seconds with mask 6 (minutes and seconds) give "02:05".
 * If `mask` has a gap between two units, only the units below the gap are shown.
 */
export function countdownText(ms: number, mask: number): string {
  const counts: (string | null)[] = [];
  let rest = ms;
  for (const [bit, length] of UNITS) {
    const count = mask & bit ? Math.floor(rest / length) : null;
    rest -= (count ?? 0) * length;
    counts.push(count === null ? null : String(count).padStart(2, '0'));
  }
  const shown: string[] = [];
  for (const count of counts.reverse()) {
    if (count !== null) shown.unshift(count);
    else if (shown.length > 0) break;
  }
  return shown.join(':');
}
