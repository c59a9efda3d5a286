import { lookBasis } from './look-basis';
import type { Xyz, Xyzw } from './plane';
import { QuatArithmetic } from './quat-arithmetic';
import { tiny } from './scalar';
import { Vec3Arithmetic } from './vec3-arithmetic';

const axis = new Vec3Arithmetic();
const inverse = new QuatArithmetic();

/** Rotation. Operations write into their last argument, which may be one of the inputs. */
export class Quat extends QuatArithmetic {
  /** Turns nothing; shared, never written. */
  static readonly I: Readonly<Quat> = new Quat();

  clone(): Quat {
    return new Quat(this.x, this.y, this.z, this.w);
  }

  /** Text for logs, w first. */
  static DStr(q: Xyzw): string {
    return `[ ${q.w.toFixed(4)} ${q.x.toFixed(4)} ${q.y.toFixed(4)} ${q.z.toFixed(4)} ]`;
  }

  /** For directions of the authoring tool, whose x axis is mirrored; normalises `forward` in place. */
  static LookRotation(forward: Xyz, up: Xyz, out: Xyzw = new Quat()): Xyzw {
    Vec3Arithmetic.normalize(forward, forward);
    lookBasis(forward, up, out);
    out.y = -out.y;
    out.z = -out.z;
    return out;
  }
  /** Carries (0, 0, 1) to `forward`. All four signs are flipped, which is the same turn. */
  static LoRo(forward: Xyz, up: Xyz, out: Xyzw): void {
    lookBasis(forward, up, out);
    out.x = -out.x;
    out.y = -out.y;
    out.z = -out.z;
    out.w = -out.w;
  }
  /** View rotation of something that looks along `forward`; inverted it turns a node's -z there. */
  static rotationLookAt(forward: Xyz, up: Xyz, out: Xyzw): void {
    Vec3Arithmetic.scale(forward, -1, axis);
    lookBasis(axis, up, out);
    QuatArithmetic.invert(out, out);
  }
  /** View rotation of an eye that looks at the target. */
  static lookAt(eye: Xyz, target: Xyz, up: Xyz, out: Xyzw): void {
    Vec3Arithmetic.subtract(target, eye, axis);
    Quat.rotationLookAt(axis, up, out);
  }

  /** The turn that carries rotation a to rotation b. */
  static subtract(a: Xyzw, b: Xyzw, out: Xyzw): void {
    QuatArithmetic.invert(a, inverse);
    QuatArithmetic.multiply(b, inverse, out);
  }
  /** Degrees between two rotations. */
  static Angle(a: Xyzw, b: Xyzw): number {
    const dot = QuatArithmetic.Dot(a, b);
    return dot > 0.999999 ? 0 : 2 * Math.acos(Math.min(Math.abs(dot), 1)) * 57.29578;
  }
  /** The shortest turn that carries direction a to direction b. */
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
  /** Number by number equal, within a tolerance that grows with the numbers. */
  static approx(a: Xyzw, b: Xyzw): boolean {
    return near(a.x, b.x) && near(a.y, b.y) && near(a.z, b.z) && near(a.w, b.w);
  }
}

/** An axis upright on the direction, always the same one for it. */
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
