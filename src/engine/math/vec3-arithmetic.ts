import type { Xyz, Xyzw } from './plane';

/** Basic operations on 3D vectors; base class of `Vec3`. Each writes into its last argument, which may be an input. */
export class Vec3Arithmetic {
  x: number;
  y: number;
  z: number;

  /** A missing y or z takes the value of x. */
  constructor(x = 0, y = x, z = x) {
    this.x = x;
    this.y = y;
    this.z = z;
  }

  setValue(x: number, y: number, z: number): void {
    this.x = x;
    this.y = y;
    this.z = z;
  }
  cloneTo(out: Xyz): void {
    out.x = this.x;
    out.y = this.y;
    out.z = this.z;
  }
  fromArray(values: ArrayLike<number>, offset = 0): void {
    this.setValue(values[offset], values[offset + 1], values[offset + 2]);
  }

  static add(a: Xyz, b: Xyz, out: Xyz): void {
    set(out, a.x + b.x, a.y + b.y, a.z + b.z);
  }
  static subtract(a: Xyz, b: Xyz, out: Xyz): void {
    set(out, a.x - b.x, a.y - b.y, a.z - b.z);
  }
  static scale(v: Xyz, k: number, out: Xyz): void {
    set(out, v.x * k, v.y * k, v.z * k);
  }
  static div(v: Xyz, s: number, out: Xyz): void {
    Vec3Arithmetic.scale(v, 1 / s, out);
  }
  static abs(v: Xyz): void {
    set(v, Math.abs(v.x), Math.abs(v.y), Math.abs(v.z));
  }
  /** Reverses the direction of a vector, in place if there is no `out`. */
  static reverse(v: Xyz, out: Xyz = v): void {
    Vec3Arithmetic.scale(v, -1, out);
  }
  static min(a: Xyz, b: Xyz, out: Xyz): void {
    set(out, Math.min(a.x, b.x), Math.min(a.y, b.y), Math.min(a.z, b.z));
  }
  static max(a: Xyz, b: Xyz, out: Xyz): void {
    set(out, Math.max(a.x, b.x), Math.max(a.y, b.y), Math.max(a.z, b.z));
  }
  static lerp(a: Xyz, b: Xyz, t: number, out: Xyz): void {
    set(out, a.x + t * (b.x - a.x), a.y + t * (b.y - a.y), a.z + t * (b.z - a.z));
  }
  static dot(a: Xyz, b: Xyz): number {
    return a.x * b.x + a.y * b.y + a.z * b.z;
  }
  static cross(a: Xyz, b: Xyz, out: Xyz): void {
    set(out, a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);
  }
  static scalarLengthSquared(v: Xyz): number {
    return v.x * v.x + v.y * v.y + v.z * v.z;
  }
  static scalarLength(v: Xyz): number {
    return Math.sqrt(Vec3Arithmetic.scalarLengthSquared(v));
  }
  static distanceSquared(a: Xyz, b: Xyz): number {
    return (a.x - b.x) ** 2 + (a.y - b.y) ** 2 + (a.z - b.z) ** 2;
  }
  static distance(a: Xyz, b: Xyz): number {
    return Math.sqrt(Vec3Arithmetic.distanceSquared(a, b));
  }
  /** Scales a vector to length 1; a zero vector stays zero. */
  static normalize(v: Xyz, out: Xyz): void {
    const length = Vec3Arithmetic.scalarLength(v);
    Vec3Arithmetic.scale(v, length > 0 ? 1 / length : 0, out);
  }
  static transformQuat(v: Xyz, q: Xyzw, out: Xyz): void {
    // v + 2 w (q x v) + 2 q x (q x v), where q is the vector (q.x, q.y, q.z) and w is q.w.
    const tx = 2 * (q.y * v.z - q.z * v.y);
    const ty = 2 * (q.z * v.x - q.x * v.z);
    const tz = 2 * (q.x * v.y - q.y * v.x);
    set(
      out,
      v.x + q.w * tx + q.y * tz - q.z * ty,
      v.y + q.w * ty + q.z * tx - q.x * tz,
      v.z + q.w * tz + q.x * ty - q.y * tx,
    );
  }
}

function set(out: Xyz, x: number, y: number, z: number): void {
  out.x = x;
  out.y = y;
  out.z = z;
}
