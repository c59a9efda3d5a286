import type { Node3D } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import type { InstancePool } from './instance-pool';
import { PoolSlot, poolKey } from './pool-keys';
import type { Pooled } from './pool-spec';

interface ReturnOptions {
  /** Also return the node itself to its pool, not only its descendants. */
  self?: boolean;
  /** Remove the components that were added while the object was in use. */
  rcom?: boolean;
}

/** Pools by key, with one map for each `PoolSlot`. */
export const pools: Map<string, InstancePool>[] = Array.from({ length: PoolSlot.SLOT5 + 1 }, () => new Map());

/** Puts an object back into its pool. False if it belongs to no pool. */
export function giveBack(object: Pooled, options: ReturnOptions = {}): boolean {
  const pool = poolOf(object);
  if (!pool) return false;
  if (options.rcom) ComponentTools.destroy(object as Node3D);
  pool.recycle(object);
  return true;
}

/** Puts all pooled descendants of a node back into their pools, the deepest first. */
export function giveBackTree(node: Node3D | null | undefined, options: ReturnOptions = {}): void {
  if (!node) return;
  const found: Node3D[] = [];
  collectPooled(node, found);
  for (const pooled of found) giveBack(pooled, options);
  if (options.self) giveBack(node, options);
}

export function isPooled(object: Pooled): boolean {
  return object.poolId !== undefined;
}

function poolOf({ poolSlot, poolId, poolSid, poolSid2 }: Pooled): InstancePool | undefined {
  if (poolSlot === undefined || poolId === undefined) return undefined;
  return pools[poolSlot].get(poolKey(poolId, poolSid, poolSid2));
}

function collectPooled(node: Node3D, found: Node3D[]): void {
  for (const child of node.children) {
    collectPooled(child, found);
    if (isPooled(child)) found.push(child);
  }
}
