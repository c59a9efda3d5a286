import * as W from '../../framework';

/** The layer's own values in the player cache. */
export class AdCache {
  /** A missing value becomes the given one. Some keys hold texts, which are no missing numbers. */
  static get(key: string, initial: unknown = 0): unknown {
    const value = W.Cache.get(key);
    if (value !== undefined && value !== null && !Number.isNaN(value)) return value;
    W.Cache.set(key, initial);
    return initial;
  }

  static set(key: string, value: unknown): void {
    W.Cache.set(key, value);
    W.ICache.saveData();
  }

  /** Counters leave saving to the caller. */
  static add(key: string, amount = 1): void {
    AdCache.get(key);
    W.Cache.add(key, amount);
  }

  static dec(key: string, amount = 1): void {
    AdCache.get(key);
    W.Cache.dec(key, amount);
  }
}
