import type { CacheData } from '../data/cache-data';
import { MODES } from '../modes/modes';

/** A damaged record must not lock the player out: a level has a row only under a whole number from 1 on. */
export function mendLevelCounters(values: Pick<typeof CacheData, 'get' | 'set'>): void {
  for (const { level } of Object.values(MODES)) values.set(level, Math.max(1, Math.trunc(values.get(level))));
}
