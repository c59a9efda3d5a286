import type { Xyz } from './plane';
import { degToRad, radToDeg, tiny } from './scalar';
import { Vec3Arithmetic } from './vec3-arithmetic';

const V = Vec3Arithmetic;
// Temporary vectors of the operations below. No operation calls another one that uses the same vector.
const start = new V();
const end = new V();
const change = new V();
const goal = new V();
const step = new V();

/** Angles, projections and interpolations of 3D vectors. */
export class Vec3Geometry extends Vec3Arithmetic {
  /** Unsigned angle between two vectors in degrees; 90 if one of them is zero. */
  static Angle(a: Xyz, b: Xyz): number {
    const lengths = V.scalarLength(a) * V.scalarLength(b);
    const cos = lengths > 0 ? V.dot(a, b) / lengths : 0;
    return Math.acos(Math.max(-1, Math.min(1, cos))) * radToDeg;
  }
  /** Angle from a to b in degrees: positive if the rotation is counter-clockwise, seen from the tip of `axis`. */
  static AngleS(a: Xyz, b: Xyz, axis: Xyz): number {
    V.cross(a, b, start);
    return Vec3Geometry.Angle(a, b) * Math.sign(V.dot(axis, start));
  }
  /** Angle at the corner a of the triangle a, b, c, in degrees. */
  static AngleP(a: Xyz, b: Xyz, c: Xyz): number {
    V.subtract(b, a, start);
    V.subtract(c, a, end);
    return Vec3Geometry.Angle(start, end);
  }
  /** Length of a - b along `dir`; negative if it points the other way. */
  static ProjectDistance(a: Xyz, b: Xyz, dir: Xyz): number {
    V.subtract(a, b, start);
    return V.distance(a, b) * Math.cos(Vec3Geometry.Angle(start, dir) * degToRad);
  }
  /** Normalises a and b, and turns b perpendicular to a within their common plane. */
  static OrthoNormalize(a: Xyz, b: Xyz): void {
    V.normalize(a, a);
    V.cross(a, b, b);
    V.normalize(b, b);
    V.cross(b, a, b);
  }
  /** Projects v onto the plane with this normal. */
  static onPlane(v: Xyz, n: Xyz, out: Xyz): void {
    const square = V.dot(n, n);
    const k = square < tiny ? 0 : V.dot(v, n) / square;
    const x = v.x - n.x * k;
    const y = v.y - n.y * k;
    out.z = v.z - n.z * k;
    out.x = x;
    out.y = y;
  }
  static rayTo(ray: { origin: Xyz; direction: Xyz }, distance: number, out: Xyz): void {
    V.normalize(ray.direction, start);
    V.scale(start, distance, start);
    V.add(ray.origin, start, out);
  }
  static ClampMagnitude(v: Xyz, max: number, out: Xyz): void {
    const length = V.scalarLength(v);
    V.scale(v, length > max ? max / length : 1, out);
  }
  /** Interpolates the direction at an even angular speed, and the length separately. */
  static slerp(a: Xyz, b: Xyz, t: number, out: Xyz): void {
    const lengthA = V.scalarLength(a);
    const lengthB = V.scalarLength(b);
    V.normalize(a, start);
    V.normalize(b, end);
    const theta = Math.acos(Math.max(-1, Math.min(1, V.dot(start, end))));
    const sin = Math.sin(theta);
    if (sin < tiny) {
      // Parallel vectors have no arc between them: these are interpolated in a line.
      V.lerp(a, b, t, out);
      return;
    }
    V.scale(start, Math.sin((1 - t) * theta) / sin, start);
    V.scale(end, Math.sin(t * theta) / sin, end);
    V.add(start, end, out);
    V.scale(out, lengthA * (1 - t) + lengthB * t, out);
  }
  /** Moves a point towards the target like a critically damped spring. `velocity` keeps the state between calls. */
  static damp(
    current: Xyz,
    target: Xyz,
    velocity: Xyz,
    smoothTime: number,
    maxSpeed: number,
    deltaTime: number,
    out: Xyz,
  ): void {
    const time = Math.max(1e-4, smoothTime);
    const omega = 2 / time;
    const x = omega * deltaTime;
    const decay = 1 / (1 + x + 0.48 * x * x + 0.235 * x * x * x);

    V.scale(target, 1, goal);
    V.subtract(current, target, change);
    Vec3Geometry.ClampMagnitude(change, maxSpeed * time, change);
    V.subtract(current, change, end);

    V.scale(change, omega, step);
    V.add(velocity, step, step);
    V.scale(step, deltaTime, step);

    V.scale(step, omega, start);
    V.subtract(velocity, start, velocity);
    V.scale(velocity, decay, velocity);

    V.subtract(goal, current, start);
    V.add(change, step, change);
    V.scale(change, decay, change);
    V.add(end, change, out);

    // If the goal was passed, stops at the goal.
    V.subtract(out, goal, step);
    if (V.dot(start, step) > 0) {
      V.scale(goal, 1, out);
      V.scale(velocity, 0, velocity);
    }
  }
}
