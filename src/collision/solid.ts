import { axisLength, type Matrix4 } from '../engine';
import { type Shape, SphereShape } from './shapes';

/** Smallest half size of a box. Some boxes in the game's data have no height, but casts must still hit them. */
const thinnest = 0.0005;

/** Shape of a collider in world space. */
export class Solid {
  round = false;
  /** Only used for spheres. */
  radius = 0;
  readonly center = [0, 0, 0];
  /** Only used for boxes: three unit vectors one after the other, and half the box's size along each. */
  readonly axes = [1, 0, 0, 0, 1, 0, 0, 0, 1];
  readonly half = [0, 0, 0];
  /** Half the size of the axis-aligned bounding box. */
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

  /** Returns the node's scale along an axis and stores the axis's direction; at scale 0, that of the world's axis. */
  private takeAxis(axis: number, m: number[]): number {
    const { axes } = this;
    const scale = axisLength(m, axis);
    for (let i = 0; i < 3; i++) axes[3 * axis + i] = scale > 0 ? m[4 * axis + i] / scale : i === axis ? 1 : 0;
    return scale;
  }

  /** Converts a point to the box's local axes, relative to its centre. */
  toLocal(x: number, y: number, z: number, out: number[]): void {
    const { axes, center } = this;
    const dx = x - center[0];
    const dy = y - center[1];
    const dz = z - center[2];
    for (let i = 0; i < 3; i++) out[i] = dx * axes[3 * i] + dy * axes[3 * i + 1] + dz * axes[3 * i + 2];
  }
}
