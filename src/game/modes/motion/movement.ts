import { radToDeg, Vec3, type Xyz } from '../../../engine';
import * as W from '../../../framework';
import type { Node3D, Transform } from '../../../scene3d';

const way = new Vec3();

/** Moves a node by `length` units towards a point, but never past it. */
export function stepTo(transform: Transform, target: Xyz, length: number): void {
  const { position } = transform;
  Vec3.subtract(target, position, way);
  const distance = Vec3.scalarLength(way);
  if (distance === 0 || length === 0) return;
  Vec3.scale(way, Math.min(length / distance, 1), way);
  Vec3.add(position, way, way);
  transform.position = way;
}

/** Turns a node about the y axis towards a point, by the fraction `part` of the remaining angle. */
export function turnTo(transform: Transform, target: Xyz, part: number): void {
  turnBy(transform, yawTo(transform.position, target), part);
}

/** Angle about the y axis, in degrees, at which a node at `from` faces `target`. 0 means that it faces +z. */
export const yawTo = (from: Xyz, target: Xyz): number =>
  Math.atan2(target.x - from.x, target.z - from.z) * radToDeg;

/** Turns a node about the y axis towards `yaw`, the shorter way round, by the fraction `part` of the difference. */
export function turnBy(transform: Transform, yaw: number, part: number): void {
  const { rotationEuler } = transform;
  rotationEuler.y = W.Mathf.DegLerp(rotationEuler.y, yaw, part);
  transform.rotationEuler = rotationEuler;
}

/** Result of `roleOf` for the node nearest to `from`. Nodes for which `roleOf` returns null don't count. */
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
