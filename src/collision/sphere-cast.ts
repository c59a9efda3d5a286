import { Vec3 } from '../engine';
import type { Hit } from './hit';
import type { Solid } from './solid';

const near = 1e-4;
const mostSteps = 32;

/**
 * Finds where a moving sphere first touches the solid; the distance is 0 if they touch from the start. The sphere
 * advances in steps, each to the plane through the solid's nearest point. The whole solid lies behind that plane, so no
 * step can pass through the solid.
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

/** Finds the point of the solid that is nearest to the given one. A point inside the solid is returned as it is. */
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
