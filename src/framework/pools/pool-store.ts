import { DisplayNode } from '../../display';
import { clock } from '../../engine';
import { ResourceType } from '../resources/resource-entry';
import { ResourceRegistry } from '../resources/resource-registry';
import { InstancePool, type PoolOptions } from './instance-pool';
import { type PoolRequest, poolKey, poolLimits } from './pool-keys';
import { giveBack, giveBackTree, isPooled, pools } from './pool-returns';
import { type Pooled, PoolSpec } from './pool-spec';
import { ready, snBySid } from './ready-requests';

/** Planned size of a pool for which none was set. */
export const NO_LIMIT = 999;

/** Pools of loaded models, materials and scenes. Takes objects from the pools, and puts them back after use. */
export class PoolStore {
  static readonly pools = pools;
  static readonly ready = ready;
  static readonly snBySid = snBySid;
  static readonly limits = poolLimits;
  static lastTrim = -1;

  /** Takes an object from its pool. Null if the pool doesn't exist yet. */
  static getReady(request: PoolRequest): Pooled | null {
    const wanted = withIndex(request);
    return wanted && this.getSP(wanted.id, wanted.sid, wanted.sid2);
  }

  /** Takes an object with this resource id, or its child `sid`, from the last map in `pools` that can provide it. */
  static getSP(id: number, sid = -1, sid2 = -1): Pooled | null {
    if (!ResourceRegistry.SP(id)) return null;
    const key = poolKey(id, sid, sid2);
    for (let slot = this.pools.length - 1; slot >= 0; slot--) {
      const object = this.pools[slot].get(key)?.gO();
      if (object) return object;
    }
    return null;
  }

  /** The shared material with this id; null if it isn't loaded. */
  static getMat<T = unknown>({ id }: PoolRequest): T | null {
    const isMaterial = ResourceRegistry.typeCode(id) === ResourceType.material;
    return isMaterial ? (this.getSP(id) as T | null) : null;
  }

  /** Takes a tree's child from the child's pool. With `contained`, `name` can be a part of the child's name. */
  static getNamed(id: number, name: string, contained = false): Pooled | null {
    const sid = ResourceRegistry.childIndex(id, name, contained);
    return sid < 0 ? null : this.getSP(id, sid);
  }

  /** Takes an object from its pool if it is loaded and of the class `type`. Otherwise null. */
  static getTyped<T extends object>(
    { id }: PoolRequest,
    type: abstract new (...args: never[]) => T,
  ): T | null {
    const object = this.getSP(id);
    if (object instanceof type) return object;
    if (object) this.recoverySP(object);
    return null;
  }

  /** Takes a 2D node from the pool of its prefab. */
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

  static readonly recoverySP = giveBack;
  static readonly rec = giveBackTree;
  static readonly isPooled = isPooled;

  /** Returns objects whose time of use is over to their pools. Only the first call in a frame has an effect. */
  static trimFrame(): void {
    if (this.lastTrim === clock.frame) return;
    this.lastTrim = clock.frame;
    for (const pools of this.pools) for (const pool of pools.values()) pool.expire();
  }

  protected static all(): InstancePool[] {
    return this.pools.flatMap((pools) => [...pools.values()]);
  }
}

/** Replaces a child's name in the request by the child's index. Null if there is no such child. */
export function withIndex(request: PoolRequest): PoolRequest | null {
  const { sn, id } = request;
  if (!sn) return request;
  const sid = ResourceRegistry.childIndex(id, sn, true);
  return sid < 0 ? null : { ...request, sid };
}
