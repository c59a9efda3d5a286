import { numFixed } from '../../shared/tools/texts';

/** Formats a time as seconds and hundredths: "01:23". */
export function secondsCountdown(ms: number): string {
  const whole = Math.floor(ms);
  return `${numFixed(Math.floor(whole / 1000), 2)}:${numFixed(Math.floor((whole % 1000) / 10), 2)}`;
}

/** Formats a time as minutes and seconds, rounded up: "02:05". */
export function minutesCountdown(ms: number): string {
  const seconds = Math.ceil(ms / 1000);
  return `${numFixed(Math.floor(seconds / 60), 2)}:${numFixed(seconds % 60, 2)}`;
}

/** Short form of a number, as shown above soldiers: 12345 is "12k3". */
export function shortNumber(n: number): string {
  if (n < 1000) return String(n);
  const hundreds = Math.floor((n % 1000) / 100);
  return `${Math.floor(n / 1000)}k${hundreds || ''}`;
}
