import type { Xyz, Xyzw } from './plane';
import { Vec3Arithmetic as V } from './vec3-arithmetic';

const forward = new V();
const right = new V();
const up = new V();

/** Rotation that turns +z to the direction and keeps +y as close to `upward` as possible. */
export function lookBasis(direction: Xyz, upward: Xyz, out: Xyzw): void {
  V.normalize(direction, forward);
  V.cross(upward, forward, right);
  if (V.scalarLengthSquared(right) === 0) {
    // The direction is parallel to `upward`: any perpendicular axis will do.
    right.setValue(forward.y, forward.z, forward.x);
    V.cross(right, forward, right);
  }
  V.normalize(right, right);
  V.cross(forward, right, up);
  axesToRotation(right, up, forward, out);
}

/** Quaternion for the orthonormal axes r, u and f. Computes its largest component first, for precision. */
function axesToRotation(r: Xyz, u: Xyz, f: Xyz, out: Xyzw): void {
  const trace = r.x + u.y + f.z;
  if (trace > 0) {
    const m = Math.sqrt(trace + 1);
    set(out, (u.z - f.y) / (2 * m), (f.x - r.z) / (2 * m), (r.y - u.x) / (2 * m), m / 2);
  } else if (r.x >= u.y && r.x >= f.z) {
    const m = Math.sqrt(1 + r.x - u.y - f.z);
    set(out, m / 2, (r.y + u.x) / (2 * m), (r.z + f.x) / (2 * m), (u.z - f.y) / (2 * m));
  } else if (u.y > f.z) {
    const m = Math.sqrt(1 + u.y - r.x - f.z);
    set(out, (u.x + r.y) / (2 * m), m / 2, (f.y + u.z) / (2 * m), (f.x - r.z) / (2 * m));
  } else {
    const m = Math.sqrt(1 + f.z - r.x - u.y);
    set(out, (f.x + r.z) / (2 * m), (f.y + u.z) / (2 * m), m / 2, (r.y - u.x) / (2 * m));
  }
}

function set(out: Xyzw, x: number, y: number, z: number, w: number): void {
  out.x = x;
  out.y = y;
  out.z = z;
  out.w = w;
}
