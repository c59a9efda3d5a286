export const units = ['K', 'M', 'B', 'T'];

const letter = (n: number): string => String.fromCharCode(n < 27 ? 97 + n : 65 + n - 27);

/** Unit for a power of 1000: K, M, B and T for the first four, then aa, ab and so on. */
function unitOf(group: number): string {
  return units[group - 1] ?? letter(Math.floor((group - 5) / 54)) + letter((group - 5) % 54);
}

/** Short text of an amount of money: plain below 10000, then 10K, 12.3K, 1234K, 10M. */
export function amountText(amount: number | null | undefined, decimals = 1): string {
  const value = Number(amount) || 0;
  if (value < 10000) return String(Math.sign(value) * Math.floor(Math.abs(value) + 0.5));
  const whole = Math.floor(value);
  const exponent = Number(whole.toExponential().split('e')[1]);
  const group = Math.ceil(exponent / 3) - 1;
  // Rounds to the last decimal shown. Counted in units of this decimal, halves are exact and always round up.
  const power = 3 * group - decimals;
  const shown = Math.floor((power >= 0 ? whole / 10 ** power : whole * 10 ** -power) + 0.5);
  const digits = String(shown);
  const beforePoint = decimals > 0 ? digits.slice(0, -decimals) : digits;
  const text = decimals > 0 ? `${beforePoint}.${digits.slice(-decimals)}` : beforePoint;
  const cut = text.slice(0, Math.max(4 + decimals, beforePoint.length));
  return cut.replace(/\.0?$/, '') + unitOf(group);
}
