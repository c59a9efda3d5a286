import { radToDeg, Vec3, type Xyz } from '../../../engine';
import * as W from '../../../framework';
import type { Node3D, Transform } from '../../../scene3d';

const way = new Vec3();

/** Goes so many units towards the point, never past it. */
export function stepTo(transform: Transform, target: Xyz, length: number): void {
  const { position } = transform;
  Vec3.subtract(target, position, way);
  const distance = Vec3.scalarLength(way);
  if (distance === 0 || length === 0) return;
  Vec3.scale(way, Math.min(length / distance, 1), way);
  Vec3.add(position, way, way);
  transform.position = way;
}

/** Turns about the upright axis by a part of what is missing to face the point. */
export function turnTo(transform: Transform, target: Xyz, part: number): void {
  turnBy(transform, yawTo(transform.position, target), part);
}

/** Degrees about the upright axis of somebody who faces the point; 0 faces +z. */
export const yawTo = (from: Xyz, target: Xyz): number =>
  Math.atan2(target.x - from.x, target.z - from.z) * radToDeg;

/** Turns by a part of what is missing to so many degrees, the shorter way round. */
export function turnBy(transform: Transform, yaw: number, part: number): void {
  const { rotationEuler } = transform;
  rotationEuler.y = W.Mathf.DegLerp(rotationEuler.y, yaw, part);
  transform.rotationEuler = rotationEuler;
}

/** The nearest of the nodes that count, by their role; of equally near ones the first. */
export function nearest<Role>(
  from: Xyz,
  nodes: Iterable<Node3D>,
  roleOf: (node: Node3D) => Role | null,
): Role | null {
  let found: Role | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const node of nodes) {
    const distance = Vec3.distanceSquared(from, node.transform.position);
    if (distance >= least) continue;
    const role = roleOf(node);
    if (!role) continue;
    least = distance;
    found = role;
  }
  return found;
}
