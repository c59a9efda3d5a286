/** Ease curve in the classic form. */
export type Ease = (time: number, start: number, change: number, duration: number) => number;

/** Eases by name. */
export const eases = {
  linear: (t, b, c, d) => b + (c * t) / d,
  /** For swinging to and fro. */
  sineInOut: (t, b, c, d) => b + (c * (1 - Math.cos((Math.PI * t) / d))) / 2,
  quadOut: (t, b, c, d) => b + c * (1 - (1 - t / d) ** 2),
  cubicOut: (t, b, c, d) => b + c * (1 - (1 - t / d) ** 3),
  circOut: (t, b, c, d) => b + c * Math.sqrt(1 - (t / d - 1) ** 2),
  /** Draws back a tenth of the way before it goes. */
  backIn: (t, b, c, d) => b + c * drawBack(t / d),
  /** Overshoots by a tenth of the way before it settles. */
  backOut: (t, b, c, d) => b + c * (1 - drawBack(1 - t / d)),
  elasticOut: elasticOut(1, 0.3),
} satisfies Record<string, Ease>;

function drawBack(t: number): number {
  const pull = 1.70158;
  return t * t * ((pull + 1) * t - pull);
}

/** Swings out about the end value; the amplitude counts in parts of the change (at least 1), the period in parts of the duration. */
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
