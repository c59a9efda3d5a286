import { loader } from '../../engine';
import type { Node3D } from '../../scene3d';
import { ResourceRegistry } from '../resources/resource-registry';
import { InstancePool } from './instance-pool';
import { type PoolRequest, poolKey } from './pool-keys';
import { PoolLoading } from './pool-loading';

type Key = string | number;

const idOf = (key: Key): string => String(key).split('_', 1)[0];

/** Ends what the pools hold when a mode is left. What they lent is ended too, wherever it stands. */
export class PoolClearing extends PoolLoading {
  /**
   * Empties all pools of a slot but those with these keys, and but those of the whole file that such a key is a part
   * of. `full` also removes them, with their files.
   */
  static clearExcept(keep: readonly Key[] = [], full = false, slot = 0): void {
    const kept = new Set([...keep.map(String), ...keep.map(idOf)]);
    for (const [key, pool] of [...this.pools[slot]]) if (!kept.has(key)) this.empty(pool, full);
    loader.dropUnused();
  }

  /** Empties the pools with these keys; or removes all of these resource ids, with their files. */
  static clearListed(list: readonly Key[], byId = false, slot = 0): void {
    const listed = new Set(byId ? list.map(idOf) : list.map(String));
    for (const [key, pool] of [...this.pools[slot]]) {
      if (listed.has(byId ? String(pool.spec.id) : key)) this.empty(pool, byId);
    }
    loader.dropUnused();
  }

  static destroyPool(slot: number, id: number, sid = -1, sid2 = -1): void {
    const key = poolKey(id, sid, sid2);
    const pool = this.pools[slot].get(key);
    if (pool) this.empty(pool, false);
    this.pools[slot].delete(key);
  }

  /** Makes the objects of these pools anew, as many as there were. */
  static rebuild(list: readonly PoolRequest[], slot = 0): void {
    for (const { id, sid, sid2 } of list) {
      const pool = this.pools[slot].get(poolKey(id, sid, sid2));
      pool?.rebuild();
    }
  }

  /** Others' objects below those that end go home first. */
  static empty(pool: InstancePool, release: boolean): void {
    const { spec } = pool;
    if (!spec.shared) for (const object of pool.owned) this.rec(object as Node3D, { self: true });
    pool.drop();
    this.forgetReady(spec.id);
    const path = ResourceRegistry.Res(spec.id);
    if (path && spec.shared) loader.lock(path, false);
    if (!release) return;
    this.pools[spec.slot].delete(spec.poolKey());
    if (path && !spec.shared) this.dropTree(path);
  }

  /** Several ids may name the same file. */
  private static dropTree(path: string): void {
    const tree = loader.get(path) as Partial<Node3D> | undefined;
    loader.forget(path);
    tree?.destroy?.();
    for (const id of ResourceRegistry.ids()) if (ResourceRegistry.Res(id) === path) this.forgetReady(id);
  }

  private static forgetReady(id: number): void {
    this.snBySid.delete(id);
    for (const key of this.ready) if (key.split('-', 1)[0] === String(id)) this.ready.delete(key);
  }
}

InstancePool.empty = (pool, release) => PoolClearing.empty(pool, release);
