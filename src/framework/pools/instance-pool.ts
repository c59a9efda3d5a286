import { clock, Tween } from '../../engine';
import type { Node3D } from '../../scene3d';
import { giveBackTree } from './pool-returns';
import type { Pooled, PoolSpec } from './pool-spec';
import { forgetReady } from './ready-requests';
import type { MemTaskRunner } from './task-runner';

export interface PoolOptions {
  /** Objects that are made ahead: at once, spread over frames, or in idle frames. */
  snc?: number;
  fnc?: number;
  bnc?: number;
  /** Most objects; more are made all the same when all are in use. */
  li?: number;
  /** Hand out the loaded child itself, not a copy. */
  nc?: boolean;
}

/** The objects of one kind: free ones and borrowed ones. */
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

  /** Changes what is given and leaves the rest. */
  setOptions({ snc, fnc, bnc, li, nc }: PoolOptions): void {
    this.snc = snc ?? this.snc;
    this.fnc = fnc ?? this.fnc;
    this.bnc = bnc ?? this.bnc;
    this.li = li ?? this.li;
    this.nc = nc ?? this.nc;
  }

  /** Is there any object yet? */
  iL(): boolean {
    return this.owned.size > 0;
  }

  /** Hands an object out; null only when none can be made. */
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

  /** Whoever was handed out longest ago; one that never was comes first. */
  oldest(): Pooled | null {
    let oldest: Pooled | null = null;
    const frameOf = ({ poolFrame = -1 }: Pooled) => poolFrame;
    for (const object of this.owned) if (!oldest || frameOf(object) < frameOf(oldest)) oldest = object;
    return oldest;
  }

  /** Leaves the making to a runner, a job for each object. */
  schedule(runner: MemTaskRunner, count: number): void {
    for (let i = 0; i < count; i++) runner.enqueue(this, this.createOne);
  }

  /** Makes anew what it holds, also in place of a child that it would hand out itself. */
  rebuild(): void {
    const count = this.owned.size;
    this.discard();
    this.nc = false;
    this.prefill(count);
  }

  /**
   * Ends its objects, wherever they are; what others lent to them goes home first. Shared ones, and those of a loaded
   * tree, are only let go. `release` also gives up the file that they were made from. True when the pool may go, too.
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

  /** Takes an object back as it is: whoever borrows it next sets place, size and activity. */
  recycle(object: Pooled): void {
    if (!this.spec.returnable || !this.owned.has(object)) return;
    Tween.clearAll(object);
    (object as Node3D).removeSelf();
    this.free.add(object);
    this.inUse.delete(object);
  }

  /** Takes back what was handed out long enough ago. */
  expire(): void {
    const { sd } = this.spec;
    if (sd === -1) return;
    for (const object of this.inUse) if (clock.frame - object.poolFrame! >= sd) this.recycle(object);
  }

  /** Something that was destroyed while it waited is of no use to anybody. */
  private takeFree(): Pooled | null {
    for (const object of this.free) {
      if (!(object as Partial<Node3D>).destroyed) return object;
      this.free.delete(object);
      this.owned.delete(object);
    }
    return null;
  }
}
