import { numFixed } from '../../../run/tools/texts';

/** Minutes and seconds, begun seconds counted whole: "02:05". */
export function countdown(ms: number): string {
  const seconds = Math.ceil(Math.max(0, ms) / 1000);
  return `${numFixed(Math.floor(seconds / 60), 2)}:${numFixed(seconds % 60, 2)}`;
}
