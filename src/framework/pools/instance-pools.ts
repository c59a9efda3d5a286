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

/** If a frame has already taken more ms than this, objects requested for the first time come one frame later. */
const HEAVY_FRAME = 30;

/** Frames per second to request from the game runtimes of phone makers. Some of them start with 30. */
const FRAME_RATE = 60;

interface FrameSetter {
  setPreferredFramesPerSecond?(rate: number): void;
}

type Receiver = (object: never) => void;

/** All object pools: provides models, materials, levels and scenes by resource id and reuses returned ones. */
export class InstancePools extends PoolClearing {
  /** Version of the framework. */
  static readonly v = '1.0.0';
  /** True until `initPools` has run. */
  static _i = true;
  /** If `c` is set when a `CameraBrain` starts, it replaces the function that advances the blends between cameras. */
  static readonly _j: { c: ((state: object, seconds: number) => void) | null } = { c: null };
  /** Callback for the objects that `sampleEach` finds. */
  static collector: ((object: Pooled, a: unknown, b: unknown, list: unknown[]) => void) | null = null;

  /** Installs the framework's parsing of node files; call it before reading any. Later calls only call `next`. */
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
   * Takes an object from its pool and passes it to the callback: at once if its file is loaded, otherwise after
   * loading. The callback gets null if loading fails; the next call tries again.
   */
  static G(request: PoolRequest, caller: object | null, callback: Receiver): void {
    const answer = (object: Pooled | null) => callback.call(caller, object as never);
    if (ResourceRegistry.SP(request.id)) answer(this._g(request));
    else void this.g<Pooled>(request).then(answer);
  }

  /** Takes an object from its pool, after loading its file if necessary. `HEAVY_FRAME` may delay it by a frame. */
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

  /** Takes `count` objects from a pool, spread over frames. All stay hidden until the last one is there. */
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

  /** Calls `collector` for each pool in `pools[slot]`, with one of its objects, `a`, `b` and one list for all calls. */
  static sampleEach(slot: number, a: unknown, b: unknown): void {
    const list: unknown[] = [];
    for (const { owned } of this.pools[slot].values()) {
      const living = [...owned].find((object) => !(object as Partial<Node3D>).destroyed);
      if (living) this.collector?.(living, a, b, list);
    }
  }

  /** Does nothing. The game calls it at its start. */
  static V(): void {}

  /** Compiles the shaders that a node tree needs, spread over the next frames. */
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

/** Disables the enabled renderers of a tree and adds them to the list. */
function hide(node: Node3D, renderers: MeshRenderer[]): void {
  for (const renderer of ComponentTools.CompsInTree(node, MeshRenderer)) {
    if (!renderer.enabled) continue;
    renderer.enabled = false;
    renderers.push(renderer);
  }
}
