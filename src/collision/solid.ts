import { axisLength, type Matrix4 } from '../engine';
import { type Shape, SphereShape } from './shapes';

/** Half of the least thickness: content has boxes without any height, and casts must meet them. */
const thinnest = 0.0005;

/** A shape at its place in the world. Sizes are half sizes. */
export class Solid {
  round = false;
  /** Of a sphere. */
  radius = 0;
  readonly center = [0, 0, 0];
  /** Unit axes of a box, one after the other, and its half size along each. */
  readonly axes = [1, 0, 0, 0, 1, 0, 0, 0, 1];
  readonly half = [0, 0, 0];
  /** Half size of the upright box around it. */
  readonly reach = [0, 0, 0];

  place(shape: Shape, world: Matrix4): void {
    const m = world.elements;
    const { x, y, z } = shape.center;
    const { center, half, reach } = this;
    for (let i = 0; i < 3; i++) center[i] = m[i] * x + m[4 + i] * y + m[8 + i] * z + m[12 + i];
    const sx = this.takeAxis(0, m);
    const sy = this.takeAxis(1, m);
    const sz = this.takeAxis(2, m);
    this.round = shape instanceof SphereShape;
    if (shape instanceof SphereShape) {
      this.radius = Math.max(shape.radius * Math.max(sx, sy, sz), thinnest);
      reach.fill(this.radius);
      return;
    }
    half[0] = Math.max((shape.size.x * sx) / 2, thinnest);
    half[1] = Math.max((shape.size.y * sy) / 2, thinnest);
    half[2] = Math.max((shape.size.z * sz) / 2, thinnest);
    const { axes } = this;
    for (let i = 0; i < 3; i++) {
      reach[i] =
        Math.abs(axes[i]) * half[0] + Math.abs(axes[3 + i]) * half[1] + Math.abs(axes[6 + i]) * half[2];
    }
  }

  /** Direction of one axis of the node; gives the scale along it. A flattened axis keeps some direction. */
  private takeAxis(axis: number, m: number[]): number {
    const { axes } = this;
    const scale = axisLength(m, axis);
    for (let i = 0; i < 3; i++) axes[3 * axis + i] = scale > 0 ? m[4 * axis + i] / scale : i === axis ? 1 : 0;
    return scale;
  }

  /** The point in the box's own axes, from its centre. */
  toLocal(x: number, y: number, z: number, out: number[]): void {
    const { axes, center } = this;
    const dx = x - center[0];
    const dy = y - center[1];
    const dz = z - center[2];
    for (let i = 0; i < 3; i++) out[i] = dx * axes[3 * i] + dy * axes[3 * i + 1] + dz * axes[3 * i + 2];
  }
}
