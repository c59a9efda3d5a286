import { clock } from '../../engine';
import * as W from '../../framework';
import { switches } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';

const SKINS = 1;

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

  static getPhysical(): number {
    if (Number(AdCache.get(SAVE_KEYS.physical)) < 0) AdCache.set(SAVE_KEYS.physical, 0);
    return Number(AdCache.get(SAVE_KEYS.physical));
  }

  /** Only a gift goes above the cap. */
  static addPhysical(amount: number, capped = true): void {
    const { physical_power } = switches();
    if (amount > 0) AdCache.set(SAVE_KEYS.physical_time, clock.wallClock());
    if (capped && AdCache.getPhysical() >= physical_power) return;
    AdCache.add(SAVE_KEYS.physical, amount);
    if (capped && AdCache.getPhysical() > physical_power) AdCache.set(SAVE_KEYS.physical, physical_power);
  }

  /** The refill's time counts from the moment at which something was missing. */
  static decPhysical(amount: number): void {
    const stamina = AdCache.getPhysical();
    if (stamina >= switches().physical_power) AdCache.set(SAVE_KEYS.physical_time, clock.wallClock());
    AdCache.set(SAVE_KEYS.physical, Math.max(0, stamina - amount));
  }

  /** All items that the player does not own. */
  static getLockArr(groups: readonly number[] = [SKINS]): W.ItemRow[] {
    return W.ItemDraws.lockedItems(groups);
  }

  /** One of them at random. */
  static getLockItem(group = SKINS): W.ItemRow | undefined {
    return W.Ran.one(AdCache.getLockArr([group]));
  }

  /** One of these kinds at random; a kind named twice counts double. */
  static getLockItemByArr(
    groups: readonly number[] = [SKINS],
    kinds: readonly number[] = [1],
  ): W.ItemRow | undefined {
    return W.Ran.pick(W.ItemDraws.inCategories(AdCache.getLockArr(groups), kinds), 1)[0];
  }

  static incVnum = W.ItemDraws.incVnum;
}
