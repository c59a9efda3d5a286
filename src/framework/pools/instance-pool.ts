import { clock, Tween } from '../../engine';
import type { Node3D } from '../../scene3d';
import { giveBackTree } from './pool-returns';
import type { Pooled, PoolSpec } from './pool-spec';
import { forgetReady } from './ready-requests';
import type { MemTaskRunner } from './task-runner';

export interface PoolOptions {
  /** Number of objects to create in advance: at once (`snc`), spread over frames (`fnc`) or in idle frames (`bnc`). */
  snc?: number;
  fnc?: number;
  bnc?: number;
  /** Planned number of objects. More are created when all are in use. */
  li?: number;
  /** Use the requested child of the loaded node tree itself, not a clone of it. */
  nc?: boolean;
}

/** A pool of interchangeable objects. Each of them is either free or in use. */
export class InstancePool {
  snc = 0;
  fnc = 0;
  bnc = 0;
  li = 0;
  nc = false;
  readonly owned = new Set<Pooled>();
  readonly free = new Set<Pooled>();
  readonly inUse = new Set<Pooled>();

  constructor(
    readonly spec: PoolSpec,
    options: PoolOptions,
  ) {
    this.setOptions(options);
    this.li = options.li ?? Math.max(this.snc, this.fnc, this.bnc);
  }

  /** Sets the given options and keeps the others. */
  setOptions({ snc, fnc, bnc, li, nc }: PoolOptions): void {
    this.snc = snc ?? this.snc;
    this.fnc = fnc ?? this.fnc;
    this.bnc = bnc ?? this.bnc;
    this.li = li ?? this.li;
    this.nc = nc ?? this.nc;
  }

  /** True if the pool has objects, free or in use. */
  iL(): boolean {
    return this.owned.size > 0;
  }

  /** Takes a free object from the pool, or creates one. Null only if none can be created. */
  gO(): Pooled | null {
    const object = this.takeFree() ?? this.createOne();
    if (!object) return null;
    object.poolFrame = clock.frame;
    this.free.delete(object);
    this.inUse.add(object);
    return object;
  }

  createOne(): Pooled | null {
    const object = this.spec.buildOne(this.nc, this.li);
    if (!object) return null;
    this.owned.add(object);
    this.free.add(object);
    return object;
  }

  prefill(count: number): void {
    for (let i = 0; i < count; i++) this.createOne();
  }

  /** An object that was never used or, if there is none, the one whose last use began longest ago. */
  oldest(): Pooled | null {
    let oldest: Pooled | null = null;
    const frameOf = ({ poolFrame = -1 }: Pooled) => poolFrame;
    for (const object of this.owned) if (!oldest || frameOf(object) < frameOf(oldest)) oldest = object;
    return oldest;
  }

  /** Adds `count` tasks to the runner, each of which creates one object for the pool. */
  schedule(runner: MemTaskRunner, count: number): void {
    for (let i = 0; i < count; i++) runner.enqueue(this, this.createOne);
  }

  /** Replaces all objects by as many new ones. From now on, the pool only creates clones, even if `nc` was set. */
  rebuild(): void {
    const count = this.owned.size;
    this.discard();
    this.nc = false;
    this.prefill(count);
  }

  /**
   * Empties the pool and destroys its objects, even those in use, except shared resources and objects taken from a
   * loaded tree without cloning. Attached objects of other pools return to those first. `release` also frees the source
   * file. Returns `release`: true if the pool itself can be removed.
   */
  discard(release = false): boolean {
    const { spec, owned } = this;
    if (spec.returnable) for (const object of owned) giveBackTree(object as Node3D, { self: true });
    if (!spec.shared && !this.nc) for (const object of owned) (object as Node3D).destroy();
    owned.clear();
    this.free.clear();
    this.inUse.clear();
    forgetReady(spec.id, spec.sid);
    spec.letGo(release);
    return release;
  }

  /** Returns an object to the pool. The next user has to set its position, scale and active state. */
  recycle(object: Pooled): void {
    if (!this.spec.returnable || !this.owned.has(object)) return;
    Tween.clearAll(object);
    (object as Node3D).removeSelf();
    this.free.add(object);
    this.inUse.delete(object);
  }

  /** Returns objects to the pool after `sd` frames of use. */
  expire(): void {
    const { sd } = this.spec;
    if (sd === -1) return;
    for (const object of this.inUse) if (clock.frame - object.poolFrame! >= sd) this.recycle(object);
  }

  /** Returns a free object, or null. The pool forgets free objects that have been destroyed. */
  private takeFree(): Pooled | null {
    for (const object of this.free) {
      if (!(object as Partial<Node3D>).destroyed) return object;
      this.free.delete(object);
      this.owned.delete(object);
    }
    return null;
  }
}
