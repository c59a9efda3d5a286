import type { Vec3 } from '../engine';
import type { Hit } from './hit';
import type { Solid } from './solid';

/** Finds where a line enters the solid. A line that starts inside doesn't hit. `direction` must have length 1. */
export function castLine(solid: Solid, from: Vec3, direction: Vec3, length: number, hit: Hit): boolean {
  return solid.round
    ? lineMeetsSphere(solid, from, direction, length, hit)
    : lineMeetsBox(solid, from, direction, length, hit);
}

function lineMeetsSphere(sphere: Solid, from: Vec3, direction: Vec3, length: number, hit: Hit): boolean {
  const { center, radius } = sphere;
  const x = from.x - center[0];
  const y = from.y - center[1];
  const z = from.z - center[2];
  const along = x * direction.x + y * direction.y + z * direction.z;
  const outside = x * x + y * y + z * z - radius * radius;
  const root = along * along - outside;
  if (outside < 0 || along >= 0 || root < 0) return false;
  const distance = -along - Math.sqrt(root);
  if (distance > length) return false;
  place(hit, from, direction, distance);
  const { point } = hit;
  const k = 1 / radius;
  hit.normal.setValue((point.x - center[0]) * k, (point.y - center[1]) * k, (point.z - center[2]) * k);
  return true;
}

function lineMeetsBox(box: Solid, from: Vec3, direction: Vec3, length: number, hit: Hit): boolean {
  const { axes, half } = box;
  box.toLocal(from.x, from.y, from.z, start);
  let enter = Number.NEGATIVE_INFINITY;
  let leave = length;
  let side = 0;
  let sign = 0;
  for (let i = 0; i < 3; i++) {
    const speed = direction.x * axes[3 * i] + direction.y * axes[3 * i + 1] + direction.z * axes[3 * i + 2];
    if (speed === 0) {
      if (Math.abs(start[i]) > half[i]) return false;
      continue;
    }
    const reach = half[i] / Math.abs(speed);
    const middle = -start[i] / speed;
    if (middle - reach > enter) {
      enter = middle - reach;
      side = i;
      sign = speed > 0 ? -1 : 1;
    }
    leave = Math.min(leave, middle + reach);
  }
  if (enter < 0 || enter > leave) return false;
  place(hit, from, direction, enter);
  hit.normal.setValue(axes[3 * side] * sign, axes[3 * side + 1] * sign, axes[3 * side + 2] * sign);
  return true;
}

function place(hit: Hit, from: Vec3, direction: Vec3, distance: number): void {
  hit.distance = distance;
  hit.point.setValue(
    from.x + direction.x * distance,
    from.y + direction.y * distance,
    from.z + direction.z * distance,
  );
}

const start = [0, 0, 0];
