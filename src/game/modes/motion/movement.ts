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
  const { position, rotationEuler } = transform;
  const yaw = Math.atan2(target.x - position.x, target.z - position.z) * radToDeg;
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
