import type { Node3D } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import type { InstancePool } from './instance-pool';
import { PoolSlot, poolKey } from './pool-keys';
import type { Pooled } from './pool-spec';

interface ReturnOptions {
  /** The node itself, too, not only what is below it. */
  self?: boolean;
  /** Remove the behaviours that were added while it was in use. */
  rcom?: boolean;
}

/** Pools by key, for each slot. */
export const pools: Map<string, InstancePool>[] = Array.from({ length: PoolSlot.SLOT5 + 1 }, () => new Map());

/** Gives one pooled object back; false when no pool knows it. */
export function giveBack(object: Pooled, options: ReturnOptions = {}): boolean {
  const pool = poolOf(object);
  if (!pool) return false;
  if (options.rcom) ComponentTools.destroy(object as Node3D);
  pool.recycle(object);
  return true;
}

/** Gives back every pooled node below a node, the deepest first. */
export function giveBackTree(node: Node3D | null | undefined, options: ReturnOptions = {}): void {
  if (!node) return;
  const found: Node3D[] = [];
  collectPooled(node, found);
  for (const pooled of found) giveBack(pooled, options);
  if (options.self) giveBack(node, options);
}

/** Did it come out of a pool? */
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
