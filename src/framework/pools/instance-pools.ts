import { DisplayNode } from '../../display';
import { clock, loader } from '../../engine';
import type { Node3D } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import { LoadFacade } from '../resources/load-facade';
import { ResourceType } from '../resources/resource-entry';
import { ResourceRegistry } from '../resources/resource-registry';
import { EnginePatches } from '../start/engine-patches';
import { InstancePool, type PoolOptions } from './instance-pool';
import { type PoolLoad, type PoolRequest, PoolSlot, poolKey, readyKey } from './pool-keys';
import { type Pooled, PoolSpec } from './pool-spec';

const SLOTS = PoolSlot.SLOT5 + 1;
/** Limit of a pool that nobody registered. */
const NO_LIMIT = 999;
/** A frame that has taken longer than this, in milliseconds, gets no further figure. */
const HEAVY_FRAME = 30;
/** Shorter delays, in milliseconds, are none. */
const LEAST_DELAY = 10;

export interface ReturnOptions {
  /** The node itself, too, not only what is below it. */
  self?: boolean;
  /** Remove the behaviours that were added while it was in use. */
  rcom?: boolean;
}

type Receiver = (object: never) => void;

/** Models, materials, levels and scenes are borrowed here by resource id, given back and used again. */
export class InstancePools {
  /** Version of the framework. */
  static readonly v = '1.0.0';
  /** Pools by key, for each slot. */
  static pools: Map<string, InstancePool>[] = Array.from({ length: SLOTS }, () => new Map());
  /** Requests that can be answered at once. */
  static readonly ready = new Set<string>();
  /** Limit and frames until return for pools made on demand, by resource id. */
  static readonly limits = new Map<number, readonly [limit: number, frames: number]>();
  static loadLimit = 5;
  /** Milliseconds to wait before files are loaded ahead, and again before objects are made of them. */
  static startDelay = 0;
  static lastTrim = -1;
  private static started = false;

  /** Readies the building of nodes, once, before any file of nodes is read. */
  static initPools(next?: () => void): void {
    if (!this.started) {
      this.started = true;
      EnginePatches.sp3();
      EnginePatches.sc3();
    }
    next?.();
  }

  /**
   * Borrows an object: at once when it can be had, else once its file is there, in any order. Null arrives when the
   * file cannot be loaded; the next request tries again.
   */
  static G(request: PoolRequest, caller: object | null, callback: Receiver): void {
    const answer = (object: Pooled | null) => callback.call(caller, object as never);
    if (this.isReady(request)) answer(this.getReady(request));
    else if (ResourceRegistry.SP(request.id)) answer(this._g(request));
    else void this.g<Pooled>(request).then(answer);
  }

  /** The same as a promise, kind to frames that are heavy already. */
  static async g<T = unknown>(request: PoolRequest): Promise<T | null> {
    let object: Pooled | null;
    if (this.isReady(request)) return this.getReady(request) as T | null;
    if (ResourceRegistry.SP(request.id)) object = this._g(request);
    else {
      await ResourceRegistry.c(request.id);
      await LoadFacade.fO();
      const wanted = withIndex(request);
      object = wanted && this.onDemand(wanted);
      this.markReady(request, object);
    }
    const isMaterial = ResourceRegistry.typeCode(request.id) === ResourceType.material;
    if (!isMaterial && clock.wallClock() - clock.now > HEAVY_FRAME) await LoadFacade.fO();
    return object as T | null;
  }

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

  static setStartDelay(ms: number): void {
    this.startDelay = ms;
  }

  /**
   * Loads and makes what was registered ahead, then calls back: inside the call when every file is there and no delay
   * is set.
   */
  static loadPrefabs(_type: PoolLoad, caller: object | null, callback: () => void): void {
    const empty = this.all().filter((pool) => pool.snc > 0 && !pool.iL());
    const missing = new Set<string>();
    for (const { spec } of empty) {
      const path = ResourceRegistry.Res(spec.id);
      if (path && !loader.get(path)) missing.add(path);
    }
    const make = () => {
      for (const pool of empty) if (!pool.iL()) pool.prefill(pool.snc);
      callback.call(caller);
    };
    this.afterDelay(() => {
      loader.parallel = this.loadLimit;
      for (const { spec } of empty) ResourceRegistry.ls(ResourceRegistry.entry(spec.id)?.si ?? -1);
      loader.create([...missing], () => this.afterDelay(make));
    });
  }

  private static afterDelay(next: () => void): void {
    if (this.startDelay > LEAST_DELAY) void LoadFacade.delay(this.startDelay).then(next);
    else next();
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

  private static all(): InstancePool[] {
    return this.pools.flatMap((pools) => [...pools.values()]);
  }

  private static _g(request: PoolRequest): Pooled | null {
    const wanted = withIndex(request);
    if (!wanted) return null;
    const key = poolKey(wanted.id, wanted.sid, wanted.sid2);
    const known = this.pools.some((pools) => pools.has(key));
    const object = known ? this.getSP(wanted.id, wanted.sid, wanted.sid2) : this.onDemand(wanted);
    this.markReady(request, object);
    return object;
  }

  private static onDemand(request: PoolRequest): Pooled | null {
    const registered = this.limits.get(request.id);
    const shared = ResourceRegistry.typeCode(request.id) !== ResourceType.tree;
    const li = registered?.[0] ?? NO_LIMIT;
    const nc = registered ? li <= 1 : shared;
    const sd = registered?.[1] || request.sd;
    const pool = this.setMenu({ ...request, sd }, { snc: 1, li, nc });
    pool.prefill(1);
    return pool.gO();
  }

  /** A file may have been dropped since. */
  private static isReady(request: PoolRequest): boolean {
    return this.ready.has(readyKey(request)) && ResourceRegistry.SP(request.id) !== null;
  }

  private static markReady(request: PoolRequest, object: Pooled | null): void {
    if (object) this.ready.add(readyKey(request));
  }
}

/** Finds the child that is asked for by name; null when there is none. */
function withIndex(request: PoolRequest): PoolRequest | null {
  const { sn, id } = request;
  if (!sn) return request;
  const sid = ResourceRegistry.childIndex(id, sn, true);
  return sid < 0 ? null : { ...request, sid };
}

function poolOf({ poolSlot, poolId, poolSid, poolSid2 }: Pooled): InstancePool | undefined {
  if (poolSlot === undefined || poolId === undefined) return undefined;
  return InstancePools.pools[poolSlot].get(poolKey(poolId, poolSid, poolSid2));
}

function collectPooled(node: Node3D, found: Node3D[]): void {
  for (const child of node.children) {
    collectPooled(child, found);
    if (InstancePools.isPooled(child)) found.push(child);
  }
}
