import { Vec3 } from '../engine';
import type { ShapeRecord } from '../scene3d';

/** Box aligned to the local axes of its node, and scaled with the node. */
export class BoxShape {
  constructor(
    readonly size = new Vec3(1, 1, 1),
    readonly center = new Vec3(0, 0, 0),
  ) {}
}

/** Sphere, scaled by the largest of its node's three scale factors. */
export class SphereShape {
  constructor(
    readonly radius = 0.5,
    readonly center = new Vec3(0, 0, 0),
  ) {}
}

export type Shape = BoxShape | SphereShape;

export function shapeFromRecord(record: ShapeRecord): Shape {
  const center = Vec3.from(record.center ?? 0);
  return record.type === 'SphereColliderShape'
    ? new SphereShape(record.radius, center)
    : new BoxShape(Vec3.from(record.size ?? 1), center);
}
