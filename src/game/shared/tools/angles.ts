import { clamp01, degToRad, Quat, radToDeg, Vec3, type Xyz } from '../../../engine';
import * as W from '../../../framework';
import type { Transform } from '../../../scene3d';

type Axis = 'x' | 'y' | 'z';
const AXES: readonly Axis[] = ['x', 'y', 'z'];

const a = new Vec3();
const b = new Vec3();
const turn = new Quat();

/** Angle between two directions in degrees; 0 if one of them has no length. */
export function angle(from: Xyz, to: Xyz): number {
  const lengths = Math.sqrt(Vec3.dot(from, from) * Vec3.dot(to, to));
  if (lengths === 0) return 0;
  return Math.acos(Math.max(-1, Math.min(1, Vec3.dot(from, to) / lengths))) * radToDeg;
}

/** Function for the angle between two directions in degrees, ignoring their components along `axis`. */
export const angleAbout =
  (axis: Axis) =>
  (from: Vec3, to: Vec3): number => {
    from.cloneTo(a);
    to.cloneTo(b);
    a[axis] = 0;
    b[axis] = 0;
    return angle(a, b);
  };

/** Shifts each angle by whole turns until it is within 180 degrees of the reference. */
export function shiftEuler(euler: Xyz, reference: Xyz = Vec3.Z): Xyz {
  for (const axis of AXES) {
    const way = euler[axis] - reference[axis];
    if (Math.abs(way) > 180) euler[axis] -= 360 * Math.round(way / 360);
  }
  return euler;
}

/** Unit vector from `from` to `to`. */
export function direction(to: Xyz, from: Xyz, out: Xyz): void {
  Vec3.subtract(to, from, out);
  Vec3.normalize(out, out);
}

/** Signed distance from the origin to a point, measured along an axis. */
export function lengthAlong(point: Xyz, origin: Xyz, axis: Xyz): number {
  Vec3.subtract(point, origin, a);
  return Vec3.scalarLength(a) * Math.cos(angle(a, axis) * degToRad);
}

/** Converts a point from a node's local space to world space; `toLocal` the reverse. Both ignore the node's scale. */
export const toWorld = (transform: Transform, point: Vec3): Vec3 =>
  W.TR3.TransformPoint(transform, point, new Vec3());
export function toLocal(transform: Transform, point: Vec3): Vec3 {
  const axis = new Vec3();
  const along = () => lengthAlong(point, transform.position, axis);
  transform.getRight(axis);
  const x = along();
  transform.getUp(axis);
  const y = along();
  transform.getForward(axis);
  return new Vec3(x, y, -along());
}

/** World rotation that makes a node look at a world point. */
export function lookAtRotation(transform: Transform, target: Vec3): Quat {
  const out = new Quat();
  Quat.lookAt(transform.position, target, transform.getUp(a), out);
  Quat.invert(out, out);
  return out;
}
/** Local rotation, relative to the parent, that makes a node look at a world point. */
export function lookAtLocalRotation(transform: Transform, target: Vec3): Quat {
  const { parent } = transform.owner;
  const out = lookAtRotation(transform, target);
  if (!parent) return out;
  Quat.invert(parent.transform.rotation, turn);
  Quat.multiply(turn, out, out);
  Quat.normalize(out, out);
  return out;
}
/** Euler angles of a rotation, in degrees about x, y and z. */
export function eulerOf(rotation: Quat): Vec3 {
  const yawPitchRoll = new Vec3();
  Quat.getYawPitchRoll(rotation, yawPitchRoll);
  const { x: yaw, y: pitch, z: roll } = yawPitchRoll;
  return new Vec3(pitch * radToDeg, yaw * radToDeg, roll * radToDeg);
}

/** Point between `from` and `to`, at the fraction `share` of the way. The middle if `share` is 0 or missing. */
export function between(from: Vec3, to: Vec3, share = 0): Vec3 {
  const part = clamp01(share || 0.5);
  if (part === 0) return from;
  if (part === 1) return to;
  const out = new Vec3();
  Vec3.lerp(from, to, part, out);
  return out;
}

/** Moves a point towards the target by at most `step`; true once it has arrived. */
export function approach(current: Xyz, target: Xyz, step: number): boolean {
  const left = Vec3.distance(current, target);
  const there = step >= left;
  Vec3.lerp(current, target, there ? 1 : step / left, current);
  return there;
}
