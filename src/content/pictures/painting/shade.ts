/** Where a pixel lies: x to the right and y up, both from -1 to 1; its distance from the middle and its angle. */
export interface Spot {
  x: number;
  y: number;
  distance: number;
  angle: number;
}

/** 0 below `from`, 1 above `to`, smooth in between; `from` may be the larger one. */
export function smooth(from: number, to: number, value: number): number {
  const part = clamp((value - from) / (to - from));
  return part * part * (3 - 2 * part);
}

export const clamp = (value: number, low = 0, high = 1): number => Math.min(high, Math.max(low, value));
export const mix = (a: number, b: number, part: number): number => a + (b - a) * part;

export function mixColors(a: readonly number[], b: readonly number[], part: number): number[] {
  return a.map((value, i) => mix(value, b[i], part));
}

export const spotAt = (x: number, y: number): Spot => ({
  x,
  y,
  distance: Math.hypot(x, y),
  angle: Math.atan2(y, x),
});

/** "#rrggbb" as three numbers from 0 to 1. */
export const colorOf = (text: string): number[] =>
  [1, 3, 5].map((at) => Number.parseInt(text.slice(at, at + 2), 16) / 255);
