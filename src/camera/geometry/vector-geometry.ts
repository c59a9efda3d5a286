import type { Xy, Xyz } from '../../engine';
import * as W from '../../framework';
// A circular import, which works because neither file uses the other while it loads.
import { RotationGeometry } from './rotation-geometry';
import { EPSILON } from './tolerance';

const unitA = new W.Vec3();
const unitB = new W.Vec3();
const sum = new W.Vec3();
const cross = new W.Vec3();
const lookA = new W.Quat();
const lookB = new W.Quat();
const look = new W.Quat();

/** Vector helpers for the cameras. The last argument gets the result and can't also be an input. */
export class VectorGeometry {
  static readonly Epsilon = EPSILON;

  static AlmostZero(v: Xyz): boolean {
    return W.Vec3.scalarLengthSquared(v) < EPSILON * EPSILON;
  }

  /** Unsigned angle in degrees, exact even for nearly parallel directions. */
  static Angle(a: Xyz, b: Xyz): number {
    W.Vec3.normalize(a, unitA);
    W.Vec3.normalize(b, unitB);
    W.Vec3.add(unitA, unitB, sum);
    W.Vec3.subtract(unitA, unitB, unitA);
    return 2 * Math.atan2(W.Vec3.scalarLength(unitA), W.Vec3.scalarLength(sum)) * W.Mathf.RadToDeg;
  }

  /** Angle from a to b in degrees, positive if counter-clockwise as seen from the tip of `up`. */
  static SignedAngle(a: Xyz, b: Xyz, up: Xyz): number {
    W.Vec3.cross(a, b, cross);
    const angle = VectorGeometry.Angle(a, b);
    return W.Vec3.dot(up, cross) < 0 ? -angle : angle;
  }

  /** Rotation from direction a to b. If they are parallel or opposite, the fallback axis is used. */
  static RotationBetween(a: Xyz, b: Xyz, fallbackAxis: Xyz, out: W.Quat): void {
    const angle = VectorGeometry.Angle(a, b);
    W.Vec3.cross(a, b, cross);
    RotationGeometry.AngleAxis(VectorGeometry.AlmostZero(cross) ? fallbackAxis : cross, angle, out);
  }

  static Abs3(v: Xyz, out: W.Vec3): void {
    out.setValue(Math.abs(v.x), Math.abs(v.y), Math.abs(v.z));
  }

  static Abs2(v: Xy, out: W.Vec2): void {
    out.setValue(Math.abs(v.x), Math.abs(v.y));
  }

  /** The segment's point nearest to `point`, as a fraction from start (0) to end (1). Works in 2D and 3D. */
  static ClosestPointOnSegment<T extends Xy | Xyz>(point: T, start: T, end: T): number {
    const dx = end.x - start.x;
    const dy = end.y - start.y;
    const dz = depth(end) - depth(start);
    const lengthSquared = dx * dx + dy * dy + dz * dz;
    if (lengthSquared < EPSILON) return 0;
    const along = (point.x - start.x) * dx + (point.y - start.y) * dy + (depth(point) - depth(start)) * dz;
    return W.Mathf.Clamp01(along / lengthSquared);
  }

  /** Interpolates two vectors by length and, separately, by direction (as yaw and pitch relative to `up`). */
  static SlerpWithReferenceUp(a: Xyz, b: Xyz, t: number, up: Xyz, out: W.Vec3): void {
    const lengthA = W.Vec3.scalarLength(a);
    const lengthB = W.Vec3.scalarLength(b);
    if (lengthA < EPSILON || lengthB < EPSILON) {
      W.Vec3.lerp(a, b, t, out);
      return;
    }
    W.Quat.LoRo(a, up, lookA);
    W.Quat.LoRo(b, up, lookB);
    RotationGeometry.SlerpWithUp(lookA, lookB, t, up, look);
    W.Vec3.transformQuat(W.Vec3.FW, look, out);
    W.Vec3.scale(out, W.Mathf.Lerp(lengthA, lengthB, t), out);
  }
}

function depth(point: Xy | Xyz): number {
  return 'z' in point ? point.z : 0;
}
