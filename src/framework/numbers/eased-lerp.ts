import { type Ease, eases } from '../../engine';

/** Restricts how far an interpolated value may be from the start value. */
export enum LerpType {
  Normal = 0,
  /** The value is at most `limit` away from the start. */
  MaxStep = 1,
  /** The value is at least `limit` away from the start, or it is the end value if that is nearer. */
  MinStep = 2,
}

/** Adds or subtracts 360 degrees once if the angle is outside of -180 to 180. */
export function degSort(angle: number): number {
  const a = angle > 180 ? angle - 360 : angle;
  return a < -180 ? a + 360 : a;
}

/** Interpolates from a to b by the fraction t; linear without an easing function. */
export type EasedLerp = (
  a: number,
  b: number,
  t: number,
  ease?: Ease | null,
  type?: LerpType,
  limit?: number,
) => number;

const within = (v: number, limit: number): number => Math.max(-limit, Math.min(limit, v));

export const numberLerp: EasedLerp = (a, b, t, ease, type = LerpType.Normal, limit = 0) => {
  const v = (ease ?? eases.linear)(t, a, b - a, 1);
  switch (type) {
    case LerpType.Normal:
      return v;
    case LerpType.MaxStep:
      return a + within(v - a, limit);
    case LerpType.MinStep:
      return Math.abs(v - a) < limit ? leastStep(a, b, limit, b - a) : v;
    default:
      return 0;
  }
};

/** Interpolates degrees the short way round. */
export const degLerp: EasedLerp = (a, b, t, ease, type = LerpType.Normal, limit = 0) => {
  const short = Math.abs(a - b) < 180;
  const from = short || b >= a ? a : a - 360;
  const to = short || b < a ? b : b - 360;
  const v = (ease ?? eases.linear)(t, from, to - from, 1);
  const step = degSort(v - from);
  switch (type) {
    case LerpType.Normal: {
      const up = v < -180 ? v + 360 : v;
      return up > 180 ? up - 360 : up;
    }
    case LerpType.MaxStep:
      return degSort(from + within(step, limit));
    case LerpType.MinStep:
      return degSort(Math.abs(step) < limit ? leastStep(from, to, limit, degSort(to - from)) : v);
    default:
      return 0;
  }
};

function leastStep(a: number, b: number, limit: number, way: number): number {
  if (Math.abs(way) < limit) return b;
  return b < a ? a - limit : a + limit;
}
