/** Number as a text of exactly `width` characters: padded with zeros, or cut to its last digits. */
export const numFixed = (n: number, width: number): string => String(n).padStart(width, '0').slice(-width);

/** Formats a time as hours, minutes, seconds and hundredths: "01:02:03:45". Leaves out hours and minutes that are 0. */
export function time2Countdown(ms: number): string {
  const whole = Math.floor(ms);
  const hours = Math.floor(whole / 3600000);
  const minutes = Math.floor(whole / 60000) % 60;
  const parts = [Math.floor(whole / 1000) % 60, Math.floor(whole / 10) % 100];
  if (hours > 0 || minutes > 0) parts.unshift(minutes);
  if (hours > 0) parts.unshift(hours);
  return parts.map((part) => numFixed(part, 2)).join(':');
}
