import { Vec3 } from '../engine';
import { castBox } from './box-cast';
import type { Collider } from './collider';
import type { CollisionWorld } from './collision-world';
import { Hit } from './hit';
import { castLine } from './line-cast';
import { castSphere } from './sphere-cast';

/**
 * Search for colliders along a line, with a sphere (`radius`) or a box aligned to the world's axes (`size`). Two bit
 * masks filter the colliders: `group` by their `canCollideWith`, `mask` by their `collisionGroup`; -1 accepts all.
 */
export interface Cast {
  from: Vec3;
  to: Vec3;
  radius?: number;
  size?: Vec3 | null;
  group?: number;
  mask?: number;
}

/** Finds the first collider that the cast hits, with all colliders at their nodes' current positions. */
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

/** Writes all hits of the cast to `hits`, nearest first. Reuses the `Hit` objects in this list. */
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

/** Sets the direction and the bounding box of the cast, and returns its length. */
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

/** Quick test by filter and bounding box, which rules out most colliders. */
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
/** Tolerance for rounding errors. */
const near = 1e-3;
const middle = [0, 0, 0];
const room = [0, 0, 0];
const direction = new Vec3(0, 0, 0);
const one = new Hit();
