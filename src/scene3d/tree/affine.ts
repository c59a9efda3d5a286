import type { Matrix4, Quat, Vec3 } from '../../engine';

/** Transforms a point by a matrix. `out` may be the same object as `point`. */
export function applyMatrix(matrix: Matrix4, point: Vec3, out: Vec3): void {
  const m = matrix.elements;
  const { x, y, z } = point;
  out.x = m[0] * x + m[4] * y + m[8] * z + m[12];
  out.y = m[1] * x + m[5] * y + m[9] * z + m[13];
  out.z = m[2] * x + m[6] * y + m[10] * z + m[14];
}

/** Computes a node's world scale from its world matrix and rotation. Negative along mirrored axes. */
export function scaleAlong(matrix: Matrix4, rotation: Quat, out: Vec3): void {
  const m = matrix.elements;
  const { x, y, z, w } = rotation;
  out.x = (1 - 2 * (y * y + z * z)) * m[0] + 2 * (x * y + w * z) * m[1] + 2 * (x * z - w * y) * m[2];
  out.y = 2 * (x * y - w * z) * m[4] + (1 - 2 * (x * x + z * z)) * m[5] + 2 * (y * z + w * x) * m[6];
  out.z = 2 * (x * z + w * y) * m[8] + 2 * (y * z - w * x) * m[9] + (1 - 2 * (x * x + y * y)) * m[10];
}
