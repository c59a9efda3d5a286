import { Vec3 } from '../engine';
import { castBox } from './box-cast';
import type { Collider } from './collider';
import type { CollisionWorld } from './collision-world';
import { Hit } from './hit';
import { castLine } from './line-cast';
import { castSphere } from './sphere-cast';

/**
 * What goes through the world: a line, a sphere when it has a radius, or a box along the world's axes when it has a
 * size; -1 as group and mask meets everything.
 */
export interface Cast {
  from: Vec3;
  to: Vec3;
  radius?: number;
  size?: Vec3 | null;
  group?: number;
  mask?: number;
}

/** The first collider on the way. Colliders are met where their nodes stand at this moment. */
export function castNearest(world: CollisionWorld, cast: Cast, nearest: Hit): boolean {
  let length = begin(cast);
  let found = false;
  for (const collider of world.colliders) {
    if (!isNear(collider, cast) || !meets(collider, cast, length, one)) continue;
    one.cloneTo(nearest);
    length = one.distance;
    found = true;
  }
  return found;
}

/** Every collider on the way, nearest first. The hits that the list holds already are used again. */
export function castAll(world: CollisionWorld, cast: Cast, hits: Hit[]): boolean {
  const length = begin(cast);
  let count = 0;
  for (const collider of world.colliders) {
    if (!isNear(collider, cast) || !meets(collider, cast, length, one)) continue;
    if (count === hits.length) hits.push(new Hit());
    one.cloneTo(hits[count++]);
  }
  hits.length = count;
  hits.sort(byDistance);
  return count > 0;
}

/** Sets the direction and the room that the cast takes, and gives the length of the way. */
function begin({ from, to, radius = 0, size }: Cast): number {
  for (let i = 0; i < 3; i++) {
    const axis = AXES[i];
    middle[i] = (from[axis] + to[axis]) / 2;
    room[i] = Math.abs(to[axis] - from[axis]) / 2 + (size ? size[axis] / 2 : radius) + near;
  }
  Vec3.subtract(to, from, direction);
  const length = Vec3.scalarLength(direction);
  Vec3.normalize(direction, direction);
  return length;
}

/** Most colliders of a level are sorted out here. */
function isNear(collider: Collider, { group = -1, mask = -1 }: Cast): boolean {
  if (group !== -1 && (group & collider.canCollideWith) === 0) return false;
  if (mask !== -1 && (mask & collider.collisionGroup) === 0) return false;
  if (!collider.colliderShape) return false;
  collider.follow();
  const { center, reach } = collider.solid;
  for (let i = 0; i < 3; i++) if (Math.abs(center[i] - middle[i]) > room[i] + reach[i]) return false;
  return true;
}

function meets(collider: Collider, { radius = 0, size, from }: Cast, length: number, hit: Hit): boolean {
  hit.collider = collider;
  if (size) return castBox(collider.solid, size, from, direction, length, hit);
  return radius > 0
    ? castSphere(collider.solid, radius, from, direction, length, hit)
    : castLine(collider.solid, from, direction, length, hit);
}

const byDistance = (a: Hit, b: Hit) => a.distance - b.distance;
const AXES = ['x', 'y', 'z'] as const;
/** Against rounding. */
const near = 1e-3;
const middle = [0, 0, 0];
const room = [0, 0, 0];
const direction = new Vec3(0, 0, 0);
const one = new Hit();
