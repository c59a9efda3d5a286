import { Vec3 } from '../engine';
import type { Hit } from './hit';
import { Solid } from './solid';
import { castSphere, nearestPoint } from './sphere-cast';

/**
 * Finds where a moving box, aligned to the world's axes, first touches the solid. The distance is 0 if they touch from
 * the start.
 */
export function castBox(
  solid: Solid,
  size: Vec3,
  from: Vec3,
  direction: Vec3,
  length: number,
  hit: Hit,
): boolean {
  box.center[0] = from.x;
  box.center[1] = from.y;
  box.center[2] = from.z;
  box.half[0] = size.x / 2;
  box.half[1] = size.y / 2;
  box.half[2] = size.z / 2;
  return solid.round ? meetsBall(solid, direction, length, hit) : meetsBox(solid, direction, length, hit);
}

/** Casts the sphere at the box, in the opposite direction, instead of the box at the sphere: same distance. */
function meetsBall({ center, radius }: Solid, direction: Vec3, length: number, hit: Hit): boolean {
  const { point, normal } = hit;
  ball.setValue(center[0], center[1], center[2]);
  Vec3.scale(direction, -1, back);
  if (!castSphere(box, radius, ball, back, length, hit)) return false;
  Vec3.scale(direction, hit.distance, way);
  Vec3.add(point, way, point);
  Vec3.scale(normal, -1, normal);
  return true;
}

/**
 * Separating-axis test for a moving box: the boxes touch from when the last gap has closed until the first one opens
 * again. The axes are the face normals of both boxes and the cross products of their edges.
 */
function meetsBox(solid: Solid, direction: Vec3, length: number, hit: Hit): boolean {
  const { axes, center, half } = solid;
  const { point, normal } = hit;
  let closed = Number.NEGATIVE_INFINITY;
  let opened = length;
  const parts = (x: number, y: number, z: number): boolean => {
    const size = Math.hypot(x, y, z);
    // The cross product of parallel edges is 0 and gives no axis to test.
    if (size < 1e-6) return false;
    let reach = box.half[0] * Math.abs(x) + box.half[1] * Math.abs(y) + box.half[2] * Math.abs(z);
    for (let i = 0; i < 3; i++)
      reach += half[i] * Math.abs(axes[3 * i] * x + axes[3 * i + 1] * y + axes[3 * i + 2] * z);
    const gap =
      (center[0] - box.center[0]) * x + (center[1] - box.center[1]) * y + (center[2] - box.center[2]) * z;
    const speed = direction.x * x + direction.y * y + direction.z * z;
    if (Math.abs(speed) < 1e-9 * size) return Math.abs(gap) > reach;
    const closes = (gap - Math.sign(speed) * reach) / speed;
    opened = Math.min(opened, (gap + Math.sign(speed) * reach) / speed);
    if (closes > closed) {
      closed = closes;
      const k = -Math.sign(speed) / size;
      normal.setValue(k * x, k * y, k * z);
    }
    return closed > opened;
  };
  if (parts(1, 0, 0) || parts(0, 1, 0) || parts(0, 0, 1)) return false;
  for (let i = 0; i < 9; i += 3) {
    const [x, y, z] = [axes[i], axes[i + 1], axes[i + 2]];
    if (parts(x, y, z) || parts(0, z, -y) || parts(-z, 0, x) || parts(y, -x, 0)) return false;
  }
  if (opened < 0) return false;
  if (closed <= 0) Vec3.scale(direction, -1, normal);
  hit.distance = Math.max(closed, 0);
  Vec3.scale(direction, hit.distance, way);
  nearestPoint(solid, box.center[0] + way.x, box.center[1] + way.y, box.center[2] + way.z, point);
  return true;
}

const box = new Solid();
const ball = new Vec3();
const back = new Vec3();
const way = new Vec3();
