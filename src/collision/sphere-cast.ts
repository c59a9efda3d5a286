import { Vec3 } from '../engine';
import type { Hit } from './hit';
import type { Solid } from './solid';

const near = 1e-4;
const mostSteps = 32;

/**
 * Where a sphere that moves along a line first touches the solid; one that begins in touch does so at once.
 * All of the solid lies behind the plane through its nearest point: the sphere goes ahead to that plane, again and
 * again, until no gap is left.
 */
export function castSphere(
  solid: Solid,
  radius: number,
  from: Vec3,
  direction: Vec3,
  length: number,
  hit: Hit,
): boolean {
  const { point, normal } = hit;
  let distance = 0;
  for (let i = 0; i < mostSteps && distance <= length; i++) {
    const x = from.x + direction.x * distance;
    const y = from.y + direction.y * distance;
    const z = from.z + direction.z * distance;
    nearestPoint(solid, x, y, z, point);
    normal.setValue(x - point.x, y - point.y, z - point.z);
    const gap = Math.hypot(normal.x, normal.y, normal.z);
    if (gap <= radius + near) {
      hit.distance = distance;
      if (gap > 0) normal.setValue(normal.x / gap, normal.y / gap, normal.z / gap);
      else normal.setValue(-direction.x, -direction.y, -direction.z);
      return true;
    }
    const closing = -Vec3.dot(normal, direction) / gap;
    if (closing <= 0) return false;
    distance += (gap - radius) / closing;
  }
  return false;
}

/** Of the solid; the point itself when it lies inside. */
export function nearestPoint(solid: Solid, x: number, y: number, z: number, out: Vec3): void {
  const { center, axes, half } = solid;
  solid.toLocal(x, y, z, local);
  if (solid.round) {
    const k = Math.min(solid.radius / (Math.hypot(local[0], local[1], local[2]) || 1), 1);
    for (let i = 0; i < 3; i++) local[i] *= k;
  } else {
    for (let i = 0; i < 3; i++) local[i] = Math.max(-half[i], Math.min(half[i], local[i]));
  }
  out.setValue(
    center[0] + axes[0] * local[0] + axes[3] * local[1] + axes[6] * local[2],
    center[1] + axes[1] * local[0] + axes[4] * local[1] + axes[7] * local[2],
    center[2] + axes[2] * local[0] + axes[5] * local[1] + axes[8] * local[2],
  );
}

const local = [0, 0, 0];
