/** Days, hours, minutes, seconds and hundredths: the bit that chooses each, and its milliseconds. */
const UNITS = [
  [16, 86_400_000],
  [8, 3_600_000],
  [4, 60_000],
  [2, 1000],
  [1, 10],
];

/** 125 seconds in minutes and seconds (6) are 02:05. Of units that do not follow on each other only the smallest show. */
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
