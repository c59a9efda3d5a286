import type { Quadruple, Triple } from '../../scene3d';
import { cross, dot, unit } from './vectors';

/** Rotation by 180 degrees about y. */
export const HALF_TURN: Quadruple = [0, 1, 0, 0];

/** Combines two rotations: first `b`, then `a`. */
export function after(a: Quadruple, b: Quadruple): Quadruple {
  const [ax, ay, az, aw] = a;
  const [bx, by, bz, bw] = b;
  return [
    aw * bx + ax * bw + ay * bz - az * by,
    aw * by - ax * bz + ay * bw + az * bx,
    aw * bz + ax * by - ay * bx + az * bw,
    aw * bw - ax * bx - ay * by - az * bz,
  ];
}

/** Shortest rotation from one direction to another. */
export function between(from: Triple, to: Triple): Quadruple {
  const [a, b] = [unit(from), unit(to)];
  const cosine = dot(a, b);
  if (cosine < -0.9999) return [1, 0, 0, 0];
  const [x, y, z] = cross(a, b);
  const length = Math.hypot(x, y, z, 1 + cosine);
  return [x / length, y / length, z / length, (1 + cosine) / length];
}

export function turned([x, y, z]: Triple, [qx, qy, qz, qw]: Quadruple): Triple {
  const tx = 2 * (qy * z - qz * y);
  const ty = 2 * (qz * x - qx * z);
  const tz = 2 * (qx * y - qy * x);
  return [x + qw * tx + qy * tz - qz * ty, y + qw * ty + qz * tx - qx * tz, z + qw * tz + qx * ty - qy * tx];
}

/** Converts degrees to a quaternion: rotates about y, then about the rotated x, then about the rotated z. */
export function turnOf([x, y, z]: Triple): Quadruple {
  const half = Math.PI / 360;
  const [sx, cx] = [Math.sin(x * half), Math.cos(x * half)];
  const [sy, cy] = [Math.sin(y * half), Math.cos(y * half)];
  const [sz, cz] = [Math.sin(z * half), Math.cos(z * half)];
  return [
    cy * sx * cz + sy * cx * sz,
    sy * cx * cz - cy * sx * sz,
    cy * cx * sz - sy * sx * cz,
    cy * cx * cz + sy * sx * sz,
  ];
}
