import type { Xyz, Xyzw } from './plane';

/** Basic quaternion operations; base class of `Quat`. Angles are in radians here. */
export class QuatArithmetic {
  /** The default is the identity: no rotation. */
  constructor(
    public x = 0,
    public y = 0,
    public z = 0,
    public w = 1,
  ) {}

  setValue(x: number, y: number, z: number, w: number): void {
    set(this, x, y, z, w);
  }
  cloneTo(out: Xyzw): void {
    set(out, this.x, this.y, this.z, this.w);
  }
  fromArray(values: ArrayLike<number>, offset = 0): void {
    set(this, values[offset], values[offset + 1], values[offset + 2], values[offset + 3]);
  }

  /** Product a x b, which applies b first. */
  static multiply(a: Xyzw, b: Xyzw, out: Xyzw): void {
    set(
      out,
      a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y,
      a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
      a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w,
      a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z,
    );
  }
  static Dot(a: Xyzw, b: Xyzw): number {
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
  }
  static invert(q: Xyzw, out: Xyzw): void {
    const k = 1 / QuatArithmetic.Dot(q, q);
    set(out, -q.x * k, -q.y * k, -q.z * k, q.w * k);
  }
  static normalize(q: Xyzw, out: Xyzw): void {
    const k = 1 / Math.sqrt(QuatArithmetic.Dot(q, q));
    set(out, q.x * k, q.y * k, q.z * k, q.w * k);
  }
  /** Spherical interpolation from a to b, the shorter way. */
  static slerp(a: Xyzw, b: Xyzw, t: number, out: Xyzw): void {
    const dot = QuatArithmetic.Dot(a, b);
    const cos = Math.abs(dot);
    let ka = 1 - t;
    let kb = t;
    if (cos < 0.999999) {
      const theta = Math.acos(cos);
      const sin = Math.sin(theta);
      ka = Math.sin(ka * theta) / sin;
      kb = Math.sin(kb * theta) / sin;
    }
    mix(a, b, ka, dot < 0 ? -kb : kb, out);
  }
  /** Like `slerp`, but faster, and the speed of the rotation isn't quite constant. */
  static lerp(a: Xyzw, b: Xyzw, t: number, out: Xyzw): void {
    mix(a, b, 1 - t, QuatArithmetic.Dot(a, b) < 0 ? -t : t, out);
    QuatArithmetic.normalize(out, out);
  }

  static createFromAxisAngle(axis: Xyz, radians: number, out: Xyzw): void {
    const length = Math.sqrt(axis.x * axis.x + axis.y * axis.y + axis.z * axis.z);
    const k = length > 0 ? Math.sin(radians / 2) / length : 0;
    set(out, axis.x * k, axis.y * k, axis.z * k, Math.cos(radians / 2));
  }
  /** Yaw about y, then pitch about the turned x, then roll about the turned z. */
  static createFromYawPitchRoll(yaw: number, pitch: number, roll: number, out: Xyzw): void {
    const sy = Math.sin(yaw / 2);
    const cy = Math.cos(yaw / 2);
    const sp = Math.sin(pitch / 2);
    const cp = Math.cos(pitch / 2);
    const sr = Math.sin(roll / 2);
    const cr = Math.cos(roll / 2);
    set(
      out,
      cy * sp * cr + sy * cp * sr,
      sy * cp * cr - cy * sp * sr,
      cy * cp * sr - sy * sp * cr,
      cy * cp * cr + sy * sp * sr,
    );
  }
  /** Splits a rotation into its angles: out = (yaw, pitch, roll). */
  static getYawPitchRoll(q: Xyzw, out: Xyz): void {
    const sinPitch = 2 * (q.w * q.x - q.y * q.z);
    const { x, y, z, w } = q;
    if (Math.abs(sinPitch) > 0.9999999) {
      // With the pitch straight up or down, yaw and roll turn about the same axis: all of it counts as yaw.
      out.x = 2 * Math.atan2(y, w);
      out.y = (Math.sign(sinPitch) * Math.PI) / 2;
      out.z = 0;
      return;
    }
    out.x = Math.atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y));
    out.y = Math.asin(sinPitch);
    out.z = Math.atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z));
  }
}

function mix(a: Xyzw, b: Xyzw, ka: number, kb: number, out: Xyzw): void {
  set(out, a.x * ka + b.x * kb, a.y * ka + b.y * kb, a.z * ka + b.z * kb, a.w * ka + b.w * kb);
}

function set(out: Xyzw, x: number, y: number, z: number, w: number): void {
  out.x = x;
  out.y = y;
  out.z = z;
  out.w = w;
}
