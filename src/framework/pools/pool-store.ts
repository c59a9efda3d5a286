import { DisplayNode } from '../../display';
import { clock } from '../../engine';
import type { Node3D } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import { ResourceType } from '../resources/resource-entry';
import { ResourceRegistry } from '../resources/resource-registry';
import { InstancePool, type PoolOptions } from './instance-pool';
import { type PoolRequest, PoolSlot, poolKey, poolLimits } from './pool-keys';
import { type Pooled, PoolSpec } from './pool-spec';

const SLOTS = PoolSlot.SLOT5 + 1;
/** Limit of a pool that nobody registered. */
export const NO_LIMIT = 999;

interface ReturnOptions {
  /** The node itself, too, not only what is below it. */
  self?: boolean;
  /** Remove the behaviours that were added while it was in use. */
  rcom?: boolean;
}

/** The pools themselves: what they hold is handed out and taken back here. */
export class PoolStore {
  /** Pools by key, for each slot. */
  static pools: Map<string, InstancePool>[] = Array.from({ length: SLOTS }, () => new Map());
  /** Requests that can be answered at once. */
  static readonly ready = new Set<string>();
  /** Under which names the children of a resource were asked for, by id and place. */
  static readonly snBySid = new Map<number, Map<number, string>>();
  static readonly limits = poolLimits;
  static lastTrim = -1;

  /** From a pool that exists, or null. */
  static getReady(request: PoolRequest): Pooled | null {
    const wanted = withIndex(request);
    return wanted && this.getSP(wanted.id, wanted.sid, wanted.sid2);
  }

  /** From the last slot that has a pool under the key and an object to give. */
  static getSP(id: number, sid = -1, sid2 = -1): Pooled | null {
    if (!ResourceRegistry.SP(id)) return null;
    const key = poolKey(id, sid, sid2);
    for (let slot = SLOTS - 1; slot >= 0; slot--) {
      const object = this.pools[slot].get(key)?.gO();
      if (object) return object;
    }
    return null;
  }

  /** The shared material of an id that is loaded, else null. */
  static getMat<T = unknown>({ id }: PoolRequest): T | null {
    const isMaterial = ResourceRegistry.typeCode(id) === ResourceType.material;
    return isMaterial ? (this.getSP(id) as T | null) : null;
  }

  /** The child of this name (or with a name that contains it) of a loaded tree, else null. */
  static getNamed(id: number, name: string, contained = false): Pooled | null {
    const sid = ResourceRegistry.childIndex(id, name, contained);
    return sid < 0 ? null : this.getSP(id, sid);
  }

  /** An object that is loaded and of this class, else null. */
  static getTyped<T extends object>(
    { id }: PoolRequest,
    type: abstract new (...args: never[]) => T,
  ): T | null {
    const object = this.getSP(id);
    if (object instanceof type) return object;
    if (object) this.recoverySP(object);
    return null;
  }

  /** A 2D node made from its prefab. */
  static getPrefab2D(request: PoolRequest): DisplayNode | null {
    return this.getTyped(request, DisplayNode);
  }

  /** Registers a pool, or changes the options of one that exists. */
  static setMenu(request: PoolRequest, options: PoolOptions, slot = 0): InstancePool {
    const { id, sid = -1, sid2, sd = -1 } = request;
    if (sid === -1) this.limits.set(id, [options.li ?? NO_LIMIT, sd]);
    const key = poolKey(id, sid, sid2);
    const existing = this.pools[slot].get(key);
    if (existing) {
      existing.setOptions(options);
      return existing;
    }
    const pool = new InstancePool(new PoolSpec(request, slot), options);
    this.pools[slot].set(key, pool);
    return pool;
  }

  /** Gives one pooled object back; false when no pool knows it. */
  static recoverySP(object: Pooled, options: ReturnOptions = {}): boolean {
    const pool = poolOf(object);
    if (!pool) return false;
    if (options.rcom) ComponentTools.destroy(object as Node3D);
    pool.recycle(object);
    return true;
  }

  /** Gives back every pooled node below a node, the deepest first. */
  static rec(node: Node3D | null | undefined, options: ReturnOptions = {}): void {
    if (!node) return;
    const found: Node3D[] = [];
    collectPooled(node, found);
    for (const pooled of found) this.recoverySP(pooled, options);
    if (options.self) this.recoverySP(node, options);
  }

  /** Did it come out of a pool? */
  static isPooled(object: Pooled): boolean {
    return object.poolId !== undefined;
  }

  /** Called by each scene in its frame; works once a frame. */
  static trimFrame(): void {
    if (this.lastTrim === clock.frame) return;
    this.lastTrim = clock.frame;
    for (const pools of this.pools) for (const pool of pools.values()) pool.expire();
  }

  protected static all(): InstancePool[] {
    return this.pools.flatMap((pools) => [...pools.values()]);
  }
}

/** Finds the child that is asked for by name; null when there is none. */
export function withIndex(request: PoolRequest): PoolRequest | null {
  const { sn, id } = request;
  if (!sn) return request;
  const sid = ResourceRegistry.childIndex(id, sn, true);
  return sid < 0 ? null : { ...request, sid };
}

function poolOf({ poolSlot, poolId, poolSid, poolSid2 }: Pooled): InstancePool | undefined {
  if (poolSlot === undefined || poolId === undefined) return undefined;
  return PoolStore.pools[poolSlot].get(poolKey(poolId, poolSid, poolSid2));
}

function collectPooled(node: Node3D, found: Node3D[]): void {
  for (const child of node.children) {
    collectPooled(child, found);
    if (PoolStore.isPooled(child)) found.push(child);
  }
}
