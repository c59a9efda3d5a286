import type { Xyz, Xyzw } from './plane';
import { Vec4 } from './vec4';

/** Scale of a matrix along its axis 0, 1 or 2. Runs for every figure in every frame, so it avoids the slow `hypot`. */
export function axisLength(elements: ArrayLike<number>, axis: number): number {
  const x = elements[4 * axis];
  const y = elements[4 * axis + 1];
  const z = elements[4 * axis + 2];
  return Math.sqrt(x * x + y * y + z * z);
}

/**
 * 4x4 matrix, stored column by column: the translation is in elements 12 to 14. The operations from `MultiplyVector` on
 * expect it stored row by row, with the translation in 3, 7 and 11; `transpose` converts between the two.
 */
export class Matrix4 {
  elements = [1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1];

  /** Reads an element by row and column. */
  gRC(row: number, column: number): number {
    return this.elements[4 * column + row];
  }
  /** Sets an element by row and column. */
  sRC(row: number, column: number, value: number): void {
    this.elements[4 * column + row] = value;
  }
  cloneTo(out: Matrix4): void {
    for (let i = 0; i < 16; i++) out.elements[i] = this.elements[i];
  }
  equals(other: Matrix4): boolean {
    return this.elements.every((value, i) => value === other.elements[i]);
  }

  static multiply(a: Matrix4, b: Matrix4, out: Matrix4): void {
    const l = a.elements;
    const r = b.elements;
    for (let i = 0; i < 16; i++) {
      const row = i & 3;
      const column = i & 12;
      product[i] =
        l[row] * r[column] +
        l[row + 4] * r[column + 1] +
        l[row + 8] * r[column + 2] +
        l[row + 12] * r[column + 3];
    }
    for (let i = 0; i < 16; i++) out.elements[i] = product[i];
  }
  /** Inverts a matrix. If it has no inverse, `out` becomes all zeros. */
  static invert(m: Matrix4, out: Matrix4): void {
    const e = m.elements;
    // Determinants of all 2 x 2 blocks in the first two columns (a) and in the last two (b).
    const a0 = e[0] * e[5] - e[1] * e[4];
    const a1 = e[0] * e[6] - e[2] * e[4];
    const a2 = e[0] * e[7] - e[3] * e[4];
    const a3 = e[1] * e[6] - e[2] * e[5];
    const a4 = e[1] * e[7] - e[3] * e[5];
    const a5 = e[2] * e[7] - e[3] * e[6];
    const b0 = e[8] * e[13] - e[9] * e[12];
    const b1 = e[8] * e[14] - e[10] * e[12];
    const b2 = e[8] * e[15] - e[11] * e[12];
    const b3 = e[9] * e[14] - e[10] * e[13];
    const b4 = e[9] * e[15] - e[11] * e[13];
    const b5 = e[10] * e[15] - e[11] * e[14];
    const determinant = a0 * b5 - a1 * b4 + a2 * b3 + a3 * b2 - a4 * b1 + a5 * b0;
    const k = determinant === 0 ? 0 : 1 / determinant;
    product[0] = e[5] * b5 - e[6] * b4 + e[7] * b3;
    product[1] = e[2] * b4 - e[1] * b5 - e[3] * b3;
    product[2] = e[13] * a5 - e[14] * a4 + e[15] * a3;
    product[3] = e[10] * a4 - e[9] * a5 - e[11] * a3;
    product[4] = e[6] * b2 - e[4] * b5 - e[7] * b1;
    product[5] = e[0] * b5 - e[2] * b2 + e[3] * b1;
    product[6] = e[14] * a2 - e[12] * a5 - e[15] * a1;
    product[7] = e[8] * a5 - e[10] * a2 + e[11] * a1;
    product[8] = e[4] * b4 - e[5] * b2 + e[7] * b0;
    product[9] = e[1] * b2 - e[0] * b4 - e[3] * b0;
    product[10] = e[12] * a4 - e[13] * a2 + e[15] * a0;
    product[11] = e[9] * a2 - e[8] * a4 - e[11] * a0;
    product[12] = e[5] * b1 - e[4] * b3 - e[6] * b0;
    product[13] = e[0] * b3 - e[1] * b1 + e[2] * b0;
    product[14] = e[13] * a1 - e[12] * a3 - e[14] * a0;
    product[15] = e[8] * a3 - e[9] * a1 + e[10] * a0;
    for (let i = 0; i < 16; i++) out.elements[i] = product[i] * k;
  }
  static transpose(m: Matrix4, out: Matrix4): void {
    for (let i = 0; i < 16; i++) product[i] = m.elements[(i & 3) * 4 + (i >> 2)];
    for (let i = 0; i < 16; i++) out.elements[i] = product[i];
  }

  /** Matrix that scales, then rotates, then translates. */
  static compose(position: Xyz, rotation: Xyzw, scale: Xyz, out: Matrix4): void {
    const { x, y, z, w } = rotation;
    const e = out.elements;
    e[0] = (1 - 2 * (y * y + z * z)) * scale.x;
    e[1] = 2 * (x * y + w * z) * scale.x;
    e[2] = 2 * (x * z - w * y) * scale.x;
    e[4] = 2 * (x * y - w * z) * scale.y;
    e[5] = (1 - 2 * (x * x + z * z)) * scale.y;
    e[6] = 2 * (y * z + w * x) * scale.y;
    e[8] = 2 * (x * z + w * y) * scale.z;
    e[9] = 2 * (y * z - w * x) * scale.z;
    e[10] = (1 - 2 * (x * x + y * y)) * scale.z;
    e[12] = position.x;
    e[13] = position.y;
    e[14] = position.z;
    e[3] = e[7] = e[11] = 0;
    e[15] = 1;
  }

  // Matrices that only translate, rotate or scale.
  static translation(position: Xyz, out: Matrix4): void {
    Matrix4.compose(position, noTurn, one, out);
  }
  static rotation(rotation: Xyzw, out: Matrix4): void {
    Matrix4.compose(origin, rotation, one, out);
  }
  static scaling(scale: Xyz, out: Matrix4): void {
    Matrix4.compose(origin, noTurn, scale, out);
  }

  static scaleM(m: Matrix4, k: number, out: Matrix4): void {
    for (let i = 0; i < 16; i++) out.elements[i] = m.elements[i] * k;
  }
  static addM(a: Matrix4, b: Matrix4, out: Matrix4): void {
    for (let i = 0; i < 16; i++) out.elements[i] = a.elements[i] + b.elements[i];
  }

  // The operations from here on expect matrices stored row by row: element (row, column) at 4 x row + column.

  static MultiplyVector<T extends Xyz>(m: Matrix4, v: Xyz, out: T): T {
    return intoRows(m.elements, v, 0, out);
  }
  static MultiplyPoint3x4<T extends Xyz>(m: Matrix4, p: Xyz, out: T): T {
    return intoRows(m.elements, p, 1, out);
  }
  /** Transforms a point and divides it by its fourth coordinate, as a projection needs. */
  static MultiplyPoint<T extends Xyz>(m: Matrix4, p: Xyz, out: T): T {
    const e = m.elements;
    const w = e[12] * p.x + e[13] * p.y + e[14] * p.z + e[15];
    intoRows(e, p, 1, out);
    out.x /= w;
    out.y /= w;
    out.z /= w;
    return out;
  }
  /** Perspective projection; the field of view is vertical, in degrees. */
  static persp(fov: number, aspect: number, near: number, far: number, out: Matrix4): void {
    const e = out.elements.fill(0);
    const a = Math.tan(0.00872665 * fov) * near;
    e[0] = near / (aspect * a);
    e[5] = near / a;
    e[10] = (far + near) / (near - far);
    e[11] = (2 * far * near) / (near - far);
    e[14] = -1;
  }
  static GetColumn(m: Matrix4, column: number, out: Xyz): void {
    if (!(column in columns)) return;
    out.x = m.elements[column];
    out.y = m.elements[4 + column];
    out.z = m.elements[8 + column];
  }
  static GetColumnV4(m: Matrix4, column: number, out: Xyzw): void {
    if (!(column in columns)) return;
    Matrix4.GetColumn(m, column, out);
    out.w = m.elements[12 + column];
  }
  static SetColumn(m: Matrix4, column: number, v: Xyz): void {
    m.elements[column] = v.x;
    m.elements[4 + column] = v.y;
    m.elements[8 + column] = v.z;
    m.elements[12 + column] = v instanceof Vec4 ? v.w : 0;
  }
}

function intoRows<T extends Xyz>(e: number[], v: Xyz, move: number, out: T): T {
  const { x, y, z } = v;
  out.x = e[0] * x + e[1] * y + e[2] * z + e[3] * move;
  out.y = e[4] * x + e[5] * y + e[6] * z + e[7] * move;
  out.z = e[8] * x + e[9] * y + e[10] * z + e[11] * move;
  return out;
}

/** Results are computed in `product` first, so that `out` may be one of the inputs. */
const product: number[] = new Array(16).fill(0);
const columns = [0, 1, 2, 3];
const origin: Xyz = { x: 0, y: 0, z: 0 };
const one: Xyz = { x: 1, y: 1, z: 1 };
const noTurn: Xyzw = { x: 0, y: 0, z: 0, w: 1 };
