import { DisplayNode } from '../../display';
import { clock } from '../../engine';
import { ResourceType } from '../resources/resource-entry';
import { ResourceRegistry } from '../resources/resource-registry';
import { InstancePool, type PoolOptions } from './instance-pool';
import { type PoolRequest, poolKey, poolLimits } from './pool-keys';
import { giveBack, giveBackTree, isPooled, pools } from './pool-returns';
import { type Pooled, PoolSpec } from './pool-spec';
import { ready, snBySid } from './ready-requests';

/** Limit of a pool that nobody registered. */
export const NO_LIMIT = 999;

/** The pools themselves: what they hold is handed out and taken back here. */
export class PoolStore {
  static readonly pools = pools;
  static readonly ready = ready;
  static readonly snBySid = snBySid;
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
    for (let slot = this.pools.length - 1; slot >= 0; slot--) {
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

  static readonly recoverySP = giveBack;
  static readonly rec = giveBackTree;
  static readonly isPooled = isPooled;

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
