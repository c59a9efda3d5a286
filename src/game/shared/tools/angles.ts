import { clamp01, degToRad, Quat, radToDeg, Vec3, type Xyz } from '../../../engine';
import * as W from '../../../framework';
import type { Transform } from '../../../scene3d';

type Axis = 'x' | 'y' | 'z';
const AXES: readonly Axis[] = ['x', 'y', 'z'];

const a = new Vec3();
const b = new Vec3();
const turn = new Quat();

/** Degrees between two directions; 0 when one has no length. */
export function angle(from: Xyz, to: Xyz): number {
  const lengths = Math.sqrt(Vec3.dot(from, from) * Vec3.dot(to, to));
  if (lengths === 0) return 0;
  return Math.acos(Math.max(-1, Math.min(1, Vec3.dot(from, to) / lengths))) * radToDeg;
}

/** The same as seen along an axis. */
export const angleAbout =
  (axis: Axis) =>
  (from: Vec3, to: Vec3): number => {
    from.cloneTo(a);
    to.cloneTo(b);
    a[axis] = 0;
    b[axis] = 0;
    return angle(a, b);
  };

/** Brings each angle within half a turn of the reference. */
export function shiftEuler(euler: Xyz, reference: Xyz = Vec3.Z): Xyz {
  for (const axis of AXES) {
    const way = euler[axis] - reference[axis];
    if (Math.abs(way) > 180) euler[axis] -= 360 * Math.round(way / 360);
  }
  return euler;
}

/** From b to a, with length 1. */
export function direction(to: Xyz, from: Xyz, out: Xyz): void {
  Vec3.subtract(to, from, out);
  Vec3.normalize(out, out);
}

/** How far a point lies along an axis from the origin. */
export function lengthAlong(point: Xyz, origin: Xyz, axis: Xyz): number {
  Vec3.subtract(point, origin, a);
  return Vec3.scalarLength(a) * Math.cos(angle(a, axis) * degToRad);
}

/** A node's point in the world, its scale left out; and back, as lengths along right, up and back. */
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

/** The turn that makes a node look at a world point. */
export function lookAtRotation(transform: Transform, target: Vec3): Quat {
  const out = new Quat();
  Quat.lookAt(transform.position, target, transform.getUp(a), out);
  Quat.invert(out, out);
  return out;
}
/** The same below the node's parent. */
export function lookAtLocalRotation(transform: Transform, target: Vec3): Quat {
  const { parent } = transform.owner;
  const out = lookAtRotation(transform, target);
  if (!parent) return out;
  Quat.invert(parent.transform.rotation, turn);
  Quat.multiply(turn, out, out);
  Quat.normalize(out, out);
  return out;
}
/** Degrees about x, y and z. */
export function eulerOf(rotation: Quat): Vec3 {
  const yawPitchRoll = new Vec3();
  Quat.getYawPitchRoll(rotation, yawPitchRoll);
  const { x: yaw, y: pitch, z: roll } = yawPitchRoll;
  return new Vec3(pitch * radToDeg, yaw * radToDeg, roll * radToDeg);
}

/** A point between two others; without a share, or with 0, the middle. */
export function between(from: Vec3, to: Vec3, share = 0): Vec3 {
  const part = clamp01(share || 0.5);
  if (part === 0) return from;
  if (part === 1) return to;
  const out = new Vec3();
  Vec3.lerp(from, to, part, out);
  return out;
}

/** Moves a point on by at most a step; true once it is there. */
export function approach(current: Xyz, target: Xyz, step: number): boolean {
  const left = Vec3.distance(current, target);
  const there = step >= left;
  Vec3.lerp(current, target, there ? 1 : step / left, current);
  return there;
}
