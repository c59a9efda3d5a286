/** Easing function: gives the value at `time`, on the way from `start` to `start + change`. */
export type Ease = (time: number, start: number, change: number, duration: number) => number;

export const eases = {
  linear: (t, b, c, d) => b + (c * t) / d,
  /** Slow at both ends, for swinging back and forth. */
  sineInOut: (t, b, c, d) => b + (c * (1 - Math.cos((Math.PI * t) / d))) / 2,
  quadOut: (t, b, c, d) => b + c * (1 - (1 - t / d) ** 2),
  cubicOut: (t, b, c, d) => b + c * (1 - (1 - t / d) ** 3),
  circOut: (t, b, c, d) => b + c * Math.sqrt(1 - (t / d - 1) ** 2),
  /** First moves back by a tenth of the change. */
  backIn: (t, b, c, d) => b + c * drawBack(t / d),
  /** Overshoots the end by a tenth of the change before it settles. */
  backOut: (t, b, c, d) => b + c * (1 - drawBack(1 - t / d)),
  elasticOut: elasticOut(1, 0.3),
} satisfies Record<string, Ease>;

function drawBack(t: number): number {
  const pull = 1.70158;
  return t * t * ((pull + 1) * t - pull);
}

/** Oscillates about the end value. `amplitude`: multiple of the change, at least 1. `period`: part of the duration. */
export function elasticOut(amplitude: number, period: number): Ease {
  const phase = Math.asin(1 / Math.max(1, amplitude));
  return (t, b, c, d) => {
    const x = t / d;
    if (x <= 0) return b;
    if (x >= 1) return b + c;
    const swing = Math.sin((x * 2 * Math.PI) / period - phase);
    return b + c * (1 + Math.max(1, amplitude) * 2 ** (-10 * x) * swing);
  };
}
