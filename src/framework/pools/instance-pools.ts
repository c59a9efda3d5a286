import { clock, host } from '../../engine';
import { MeshRenderer, Node3D } from '../../scene3d';
import { warmTree } from '../materials/warm-tree';
import { ComponentTools } from '../nodes/component-tools';
import { LoadFacade } from '../resources/load-facade';
import { ResourceType } from '../resources/resource-entry';
import { ResourceRegistry } from '../resources/resource-registry';
import { EnginePatches } from '../start/engine-patches';
import { PoolClearing } from './pool-clearing';
import { type PoolRequest, poolKey, readyKey } from './pool-keys';
import type { Pooled } from './pool-spec';
import { NO_LIMIT, withIndex } from './pool-store';
import { markReady } from './ready-requests';

/** A frame that has taken longer than this, in milliseconds, gets no further figure. */
const HEAVY_FRAME = 30;

/** Frames a second that a phone maker's own runtime is asked for: some begin with 30. */
const FRAME_RATE = 60;

interface FrameSetter {
  setPreferredFramesPerSecond?(rate: number): void;
}

type Receiver = (object: never) => void;

/** Models, materials, levels and scenes are borrowed here by resource id, given back and used again. */
export class InstancePools extends PoolClearing {
  /** Version of the framework. */
  static readonly v = '1.0.0';
  /** `initPools` has still to run. */
  static _i = true;
  /** `c`, when set, lets the blends of a camera brain go on, by so many seconds. The brain reads it when it starts. */
  static readonly _j: { c: ((state: object, seconds: number) => void) | null } = { c: null };
  /** Gets what `sampleEach` finds. */
  static collector: ((object: Pooled, a: unknown, b: unknown, list: unknown[]) => void) | null = null;

  /** Readies the building of nodes, once, before any file of nodes is read. */
  static initPools(next?: () => void): void {
    if (this._i) {
      this._i = false;
      if (host.quickGame) (host.platform as FrameSetter).setPreferredFramesPerSecond?.(FRAME_RATE);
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
    if (ResourceRegistry.SP(request.id)) answer(this._g(request));
    else void this.g<Pooled>(request).then(answer);
  }

  /** The same as a promise, kind to frames that are heavy already. */
  static async g<T = unknown>(request: PoolRequest): Promise<T | null> {
    const isLoaded = ResourceRegistry.SP(request.id) !== null;
    const isReady = isLoaded && this.ready.has(readyKey(request));
    let object: Pooled | null;
    if (isLoaded) object = this._g(request);
    else {
      await ResourceRegistry.c(request.id);
      await LoadFacade.fO();
      const wanted = withIndex(request);
      object = wanted && this.onDemand(wanted);
      if (object) markReady(request, object.poolSid);
    }
    const isMaterial = ResourceRegistry.typeCode(request.id) === ResourceType.material;
    if (!isReady && !isMaterial && clock.wallClock() - clock.now > HEAVY_FRAME) await LoadFacade.fO();
    return object as T | null;
  }

  /** Several of a kind, one in each light frame. They show together once the last is there. */
  static async createBatch<T extends object = Node3D>(
    request: PoolRequest,
    count: number,
    caller: object | null = null,
    each?: (object: T, index: number) => void,
  ): Promise<T[]> {
    const made: T[] = [];
    const renderers: MeshRenderer[] = [];
    while (made.length < count) {
      if (made.length > 0) await LoadFacade.F3();
      const object = made.length === 0 ? await this.g<T>(request) : (this.getReady(request) as T | null);
      if (!object) break;
      if (object instanceof Node3D) hide(object, renderers);
      each?.call(caller, object, made.length);
      made.push(object);
    }
    for (const renderer of renderers) renderer.enabled = true;
    return made;
  }

  /** Hands the collector one living object of every pool of a slot, with two values and a list that all share. */
  static sampleEach(slot: number, a: unknown, b: unknown): void {
    const list: unknown[] = [];
    for (const { owned } of this.pools[slot].values()) {
      const living = [...owned].find((object) => !(object as Partial<Node3D>).destroyed);
      if (living) this.collector?.(living, a, b, list);
    }
  }

  /** Called at the start of a game; there is nothing to do. */
  static V(): void {}

  /** Compiles what a tree draws, a renderer in each step of the frames to come. */
  static readonly warmShaders = warmTree;

  private static _g(request: PoolRequest): Pooled | null {
    const wanted = withIndex(request);
    if (!wanted) return null;
    const key = poolKey(wanted.id, wanted.sid, wanted.sid2);
    const known = this.pools.some((pools) => pools.has(key));
    const object = known ? this.getSP(wanted.id, wanted.sid, wanted.sid2) : this.onDemand(wanted);
    if (object) markReady(request, object.poolSid);
    return object;
  }

  private static onDemand(request: PoolRequest): Pooled | null {
    const registered = this.limits.get(request.id);
    const type = ResourceRegistry.typeCode(request.id);
    const li = registered?.[0] ?? NO_LIMIT;
    const nc = registered ? li <= 1 : type === ResourceType.material || type === ResourceType.scene;
    const sd = registered?.[1] || request.sd;
    const pool = this.setMenu({ ...request, sd }, { snc: 1, li, nc });
    pool.prefill(1);
    return pool.gO();
  }
}

/** Notes what showed. */
function hide(node: Node3D, renderers: MeshRenderer[]): void {
  for (const renderer of ComponentTools.CompsInTree(node, MeshRenderer)) {
    if (!renderer.enabled) continue;
    renderer.enabled = false;
    renderers.push(renderer);
  }
}
