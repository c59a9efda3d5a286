import type { CacheData } from '../data/cache-data';
import { MODES } from '../modes/modes';

/** Makes every mode's level a whole number from 1 on: a damaged save could name a level that has no table row. */
export function mendLevelCounters(values: Pick<typeof CacheData, 'get' | 'set'>): void {
  for (const { level } of Object.values(MODES)) values.set(level, Math.max(1, Math.trunc(values.get(level))));
}
