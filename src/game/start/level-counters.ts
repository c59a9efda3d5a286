import type { CacheData } from '../data/cache-data';

const COUNTERS = ['grade', 'war_grade', 'tower_grade'];

/** A damaged record must not lock the player out: a level has a row only under a whole number from 1 on. */
export function mendLevelCounters(values: Pick<typeof CacheData, 'get' | 'set'>): void {
  for (const key of COUNTERS) values.set(key, Math.max(1, Math.trunc(values.get(key))));
}
