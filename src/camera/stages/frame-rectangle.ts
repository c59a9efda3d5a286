/** How far a value lies outside a range: negative below it, positive above it. */
export function beyond(value: number, min: number, max: number): number {
  return value < min ? value - min : value > max ? value - max : 0;
}
