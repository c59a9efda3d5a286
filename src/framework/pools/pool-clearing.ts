import { loader } from '../../engine';
import { type PoolRequest, poolKey } from './pool-keys';
import { PoolLoading } from './pool-loading';

type Key = string | number;

const idOf = (key: Key): string => String(key).split('_', 1)[0];

/** Destroys pooled objects, even those in use. This game never does so: its modes reuse their objects. */
export class PoolClearing extends PoolLoading {
  /**
   * Empties all pools in `pools[slot]` but those with a key in `keep`. A child's key also keeps the pool of the child's
   * whole tree. `full` also removes the pools and their files.
   */
  static clearExcept(keep: readonly Key[] = [], full = false, slot = 0): void {
    const kept = new Set([...keep.map(String), ...keep.map(idOf)]);
    for (const [key, pool] of this.pools[slot]) {
      if (!kept.has(key) && pool.discard(full)) this.pools[slot].delete(key);
    }
    loader.dropUnused();
  }

  /** Empties the pools with these keys. With `byId`, removes all pools of the keys' resource ids, and their files. */
  static clearListed(list: readonly Key[], byId = false, slot = 0): void {
    const listed = new Set(byId ? list.map(idOf) : list.map(String));
    for (const [key, pool] of this.pools[slot]) {
      const isListed = listed.has(byId ? String(pool.spec.id) : key);
      if (isListed && pool.discard(byId)) this.pools[slot].delete(key);
    }
    loader.dropUnused();
  }

  static destroyPool(slot: number, id: number, sid = -1, sid2 = -1): void {
    const key = poolKey(id, sid, sid2);
    this.pools[slot].get(key)?.discard();
    this.pools[slot].delete(key);
  }

  /** Replaces all objects in the pools of these requests by as many new ones. */
  static rebuild(list: readonly PoolRequest[], slot = 0): void {
    for (const { id, sid, sid2 } of list) this.pools[slot].get(poolKey(id, sid, sid2))?.rebuild();
  }
}
