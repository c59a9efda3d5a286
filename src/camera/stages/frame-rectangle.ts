import type * as W from '../../framework';

/** A rectangle of the screen (fractions, y down) as one in the camera's x-y plane (y up) of that half height. */
export function screenToFrame(rect: W.Rect, halfHeight: number, aspect: number, out: W.Rect): void {
  const height = 2 * halfHeight;
  const width = height * aspect;
  out.Set(width * (rect.x - 0.5), height * (0.5 - rect.yMax), width * rect.width, height * rect.height);
}

/** How far a value lies outside a range: negative below it, positive above it. */
export function beyond(value: number, min: number, max: number): number {
  return value < min ? value - min : value > max ? value - max : 0;
}
