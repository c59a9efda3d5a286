import { clamp01, degToRad, type Ease, isNear, radToDeg, Vec3, type Xyz } from '../../engine';
import { degLerp, degSort, type EasedLerp, LerpType, numberLerp } from './eased-lerp';

/** Clamping, wrapping and eased interpolation. The fraction `t` is clamped to 0 to 1 only where a comment says so. */
export class NumberMath {
  static readonly DegToRad = degToRad;
  static readonly RadToDeg = radToDeg;

  /** Clamps v. Unlike in `Clamp`, the upper bound comes first. */
  static Range(v: number, max: number, min: number): number {
    return v < min ? min : Math.min(v, max);
  }
  static Clamp(v: number, min: number, max: number): number {
    return Math.min(Math.max(v, min), max);
  }
  static readonly Clamp01 = clamp01;
  static readonly Approx = isNear;
  static Repeat(t: number, length: number): number {
    return t - Math.floor(t / length) * length;
  }

  static readonly DegSort = degSort;
  /** Adds or subtracts 2π once if the angle is outside of -π to π. */
  static RadSort(angle: number): number {
    const a = angle > Math.PI ? angle - 2 * Math.PI : angle;
    return a < -Math.PI ? a + 2 * Math.PI : a;
  }
  static DegDiff(a: number, b: number): number {
    return degSort(a - b);
  }
  static EulerDiff(a: Xyz, b: Xyz, out: Xyz = new Vec3()): Xyz {
    out.x = degSort(a.x - b.x);
    out.y = degSort(a.y - b.y);
    out.z = degSort(a.z - b.z);
    return out;
  }
  static EulerToRad(v: Xyz): Vec3 {
    return new Vec3(v.x * degToRad, v.y * degToRad, v.z * degToRad);
  }
  static EulerToDeg(v: Xyz): Vec3 {
    return new Vec3(v.x * radToDeg, v.y * radToDeg, v.z * radToDeg);
  }

  static readonly Lerp = numberLerp;
  static readonly NumberLerp = numberLerp;
  static readonly DegLerp = degLerp;
  static readonly RadLerp: EasedLerp = (a, b, t, ease, type, limit = 0) =>
    degLerp(a * radToDeg, b * radToDeg, t, ease, type, limit * radToDeg) * degToRad;
  /** Interpolates degrees the short way round, with t clamped to 0 to 1. The result may exceed 360. */
  static LerpAngle(a: number, b: number, t: number): number {
    const way = NumberMath.Repeat(b - a, 360);
    return a + (way > 180 ? way - 360 : way) * clamp01(t);
  }

  // Interpolation of vectors, with a separate fraction and limit for each component. Without limits, `type` is ignored.

  static VecLerp(a: Xyz, b: Xyz, t: Xyz, ease?: Ease | null, type?: LerpType, limits?: Xyz): Vec3 {
    return each(numberLerp, a, b, t, ease, type, limits);
  }
  static readonly ScaleLerp = NumberMath.VecLerp;
  static EulerLerp(a: Xyz, b: Xyz, t: Xyz, ease?: Ease | null, type?: LerpType, limits?: Xyz): Vec3 {
    return each(degLerp, a, b, t, ease, type, limits);
  }
  /** Interpolates degrees as plain numbers, from 350 down to 10: the wrap in `degLerp` has no effect on radians. */
  static EulerLerpR(a: Xyz, b: Xyz, t: Xyz, ease?: Ease | null, type?: LerpType, limits?: Xyz): Vec3 {
    const { EulerToRad } = NumberMath;
    const blend = each(degLerp, EulerToRad(a), EulerToRad(b), t, ease, type, limits && EulerToRad(limits));
    return NumberMath.EulerToDeg(blend);
  }
}

function each(
  rule: EasedLerp,
  a: Xyz,
  b: Xyz,
  t: Xyz,
  ease: Ease | null | undefined,
  type: LerpType | undefined,
  limits: Xyz | undefined,
): Vec3 {
  const kind = limits ? type : LerpType.Normal;
  return new Vec3(
    rule(a.x, b.x, t.x, ease, kind, limits?.x),
    rule(a.y, b.y, t.y, ease, kind, limits?.y),
    rule(a.z, b.z, t.z, ease, kind, limits?.z),
  );
}
