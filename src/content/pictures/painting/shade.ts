/** Position in a picture: x to the right and y up, from -1 to 1; then its distance and angle from the middle. */
export interface Spot {
  x: number;
  y: number;
  distance: number;
  angle: number;
}

/** Smoothstep: rises from 0 at `from` to 1 at `to`. `from` may be larger than `to`. */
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

/** Converts "#rrggbb" to three numbers from 0 to 1. */
export const colorOf = (text: string): number[] =>
  [1, 3, 5].map((at) => Number.parseInt(text.slice(at, at + 2), 16) / 255);
