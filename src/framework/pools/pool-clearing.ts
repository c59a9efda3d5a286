import { loader } from '../../engine';
import { type PoolRequest, poolKey } from './pool-keys';
import { PoolLoading } from './pool-loading';

type Key = string | number;

const idOf = (key: Key): string => String(key).split('_', 1)[0];

/**
 * Ends what the pools hold, and what they have lent, wherever it stands. This game never asks for it: its modes find
 * again what they gave back.
 */
export class PoolClearing extends PoolLoading {
  /**
   * Empties all pools of a slot but those with these keys, and but those of the whole file that such a key is a part
   * of. `full` also removes them, with their files.
   */
  static clearExcept(keep: readonly Key[] = [], full = false, slot = 0): void {
    const kept = new Set([...keep.map(String), ...keep.map(idOf)]);
    for (const [key, pool] of this.pools[slot]) {
      if (!kept.has(key) && pool.discard(full)) this.pools[slot].delete(key);
    }
    loader.dropUnused();
  }

  /** Empties the pools with these keys; or removes all of these resource ids, with their files. */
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

  /** Makes the objects of these pools anew, as many as there were. */
  static rebuild(list: readonly PoolRequest[], slot = 0): void {
    for (const { id, sid, sid2 } of list) this.pools[slot].get(poolKey(id, sid, sid2))?.rebuild();
  }
}
