import type { Xy, Xyz } from '../../engine';
import * as W from '../../framework';
// rotation-geometry.ts imports this file too; both use the other only inside calls.
import { RotationGeometry } from './rotation-geometry';
import { EPSILON } from './tolerance';

const unitA = new W.Vec3();
const unitB = new W.Vec3();
const sum = new W.Vec3();
const cross = new W.Vec3();
const lookA = new W.Quat();
const lookB = new W.Quat();
const look = new W.Quat();

/** Vector questions that the cameras ask. A result goes into the last argument, which must not be an input. */
export class VectorGeometry {
  static readonly Epsilon = EPSILON;

  static AlmostZero(v: Xyz): boolean {
    return W.Vec3.scalarLengthSquared(v) < EPSILON * EPSILON;
  }

  /** Unsigned, degrees; stays exact for nearly parallel directions. */
  static Angle(a: Xyz, b: Xyz): number {
    W.Vec3.normalize(a, unitA);
    W.Vec3.normalize(b, unitB);
    W.Vec3.add(unitA, unitB, sum);
    W.Vec3.subtract(unitA, unitB, unitA);
    return 2 * Math.atan2(W.Vec3.scalarLength(unitA), W.Vec3.scalarLength(sum)) * W.Mathf.RadToDeg;
  }

  /** Degrees; negative when the turn from a to b goes the other way round `up`. */
  static SignedAngle(a: Xyz, b: Xyz, up: Xyz): number {
    W.Vec3.cross(a, b, cross);
    const angle = VectorGeometry.Angle(a, b);
    return W.Vec3.dot(up, cross) < 0 ? -angle : angle;
  }

  /** The turn from a to b. Directions that are parallel or opposite turn about the fallback axis. */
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

  /** Where between start (0) and end (1) the segment comes nearest to the point, in the plane or in space. */
  static ClosestPointOnSegment<T extends Xy | Xyz>(point: T, start: T, end: T): number {
    const dx = end.x - start.x;
    const dy = end.y - start.y;
    const dz = depth(end) - depth(start);
    const lengthSquared = dx * dx + dy * dy + dz * dz;
    if (lengthSquared < EPSILON) return 0;
    const along = (point.x - start.x) * dx + (point.y - start.y) * dy + (depth(point) - depth(start)) * dz;
    return W.Mathf.Clamp01(along / lengthSquared);
  }

  /** Blends direction and length separately; on its way the direction keeps upright to `up`. */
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
