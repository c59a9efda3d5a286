import { lookBasis } from './look-basis';
import type { Xyz, Xyzw } from './plane';
import { QuatArithmetic } from './quat-arithmetic';
import { tiny } from './scalar';
import { Vec3Arithmetic } from './vec3-arithmetic';

const axis = new Vec3Arithmetic();
const inverse = new QuatArithmetic();

/** Quaternion for rotations. Operations write into their last argument, which may be one of the inputs. */
export class Quat extends QuatArithmetic {
  /** The identity, without any rotation. Shared, never changed. */
  static readonly I: Readonly<Quat> = new Quat();

  clone(): Quat {
    return new Quat(this.x, this.y, this.z, this.w);
  }

  /** Formats a rotation for logs, w first. */
  static DStr(q: Xyzw): string {
    return `[ ${q.w.toFixed(4)} ${q.x.toFixed(4)} ${q.y.toFixed(4)} ${q.z.toFixed(4)} ]`;
  }

  /**
   * Rotation that looks along `forward`, a direction in the coordinates of the authoring tool, whose x axis is
   * mirrored. Normalises `forward` in place.
   */
  static LookRotation(forward: Xyz, up: Xyz, out: Xyzw = new Quat()): Xyzw {
    Vec3Arithmetic.normalize(forward, forward);
    lookBasis(forward, up, out);
    out.y = -out.y;
    out.z = -out.z;
    return out;
  }
  /** Rotation that turns (0, 0, 1) to `forward`. Returns the negated quaternion, which stands for the same rotation. */
  static LoRo(forward: Xyz, up: Xyz, out: Xyzw): void {
    lookBasis(forward, up, out);
    out.x = -out.x;
    out.y = -out.y;
    out.z = -out.z;
    out.w = -out.w;
  }
  /** View rotation of a camera that looks along `forward`. Its inverse turns a node's -z axis to `forward`. */
  static rotationLookAt(forward: Xyz, up: Xyz, out: Xyzw): void {
    Vec3Arithmetic.scale(forward, -1, axis);
    lookBasis(axis, up, out);
    QuatArithmetic.invert(out, out);
  }
  /** View rotation of a camera at `eye` that looks at the target. */
  static lookAt(eye: Xyz, target: Xyz, up: Xyz, out: Xyzw): void {
    Vec3Arithmetic.subtract(target, eye, axis);
    Quat.rotationLookAt(axis, up, out);
  }

  /** Rotation that leads from a to b. */
  static subtract(a: Xyzw, b: Xyzw, out: Xyzw): void {
    QuatArithmetic.invert(a, inverse);
    QuatArithmetic.multiply(b, inverse, out);
  }
  /** Angle between two rotations in degrees. */
  static Angle(a: Xyzw, b: Xyzw): number {
    const dot = QuatArithmetic.Dot(a, b);
    return dot > 0.999999 ? 0 : 2 * Math.acos(Math.min(Math.abs(dot), 1)) * 57.29578;
  }
  /** Shortest rotation that turns direction a to direction b. */
  static FromToRotation(a: Xyz, b: Xyz, out: Xyzw): void {
    const lengths = Math.sqrt(Vec3Arithmetic.dot(a, a) * Vec3Arithmetic.dot(b, b));
    const w = lengths + Vec3Arithmetic.dot(a, b);
    if (lengths === 0) {
      Quat.I.cloneTo(out);
      return;
    }
    const opposite = w <= tiny * lengths;
    if (opposite) uprightOn(a, axis);
    else Vec3Arithmetic.cross(a, b, axis);
    out.x = axis.x;
    out.y = axis.y;
    out.z = axis.z;
    out.w = opposite ? 0 : w;
    QuatArithmetic.normalize(out, out);
  }
  /** True if all four numbers are equal, within a tolerance that grows with their size. */
  static approx(a: Xyzw, b: Xyzw): boolean {
    return near(a.x, b.x) && near(a.y, b.y) && near(a.z, b.z) && near(a.w, b.w);
  }
}

/** Axis perpendicular to a direction; the same direction always gives the same axis. */
function uprightOn({ x, y, z }: Xyz, out: Vec3Arithmetic): void {
  if (x === 0) out.setValue(1, 0, 0);
  else if (z === 0) out.setValue(-y, x, 0);
  else if (y === 0) out.setValue(-z, 0, x);
  else out.setValue(-(y * y + z * z), x * y, x * z);
  const sum = out.x + out.y + out.z;
  if (sum < 0 || (sum === 0 && out.x < 0)) Vec3Arithmetic.reverse(out);
}

function near(a: number, b: number): boolean {
  return Math.abs(a - b) <= tiny * Math.max(1, Math.abs(a), Math.abs(b));
}
