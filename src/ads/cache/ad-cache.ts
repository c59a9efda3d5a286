import { clock } from '../../engine';
import * as W from '../../framework';
import { switches } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';

const SKINS = 1;

/** Reads and writes the advert layer's values in the player's saved data. */
export class AdCache {
  /** Returns a value. If it is missing or NaN, it is first set to `initial`. */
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

  /** Adds to a counter. The new value is written to the device only when the player's data is next saved. */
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

  /** Adds stamina points, up to the maximum unless `capped` is false. */
  static addPhysical(amount: number, capped = true): void {
    const { physical_power } = switches();
    if (amount > 0) AdCache.set(SAVE_KEYS.physical_time, clock.wallClock());
    if (capped && AdCache.getPhysical() >= physical_power) return;
    AdCache.add(SAVE_KEYS.physical, amount);
    if (capped && AdCache.getPhysical() > physical_power) AdCache.set(SAVE_KEYS.physical, physical_power);
  }

  /** Removes stamina points. If stamina was full, the countdown to the next refilled point starts now. */
  static decPhysical(amount: number): void {
    const stamina = AdCache.getPhysical();
    if (stamina >= switches().physical_power) AdCache.set(SAVE_KEYS.physical_time, clock.wallClock());
    AdCache.set(SAVE_KEYS.physical, Math.max(0, stamina - amount));
  }

  /** Items that the player doesn't own, from the given groups; by default, skins. */
  static getLockArr(groups: readonly number[] = [SKINS]): W.ItemRow[] {
    return W.ItemDraws.lockedItems(groups);
  }

  /** Random item that the player doesn't own, from the given group; by default, a skin. */
  static getLockItem(group = SKINS): W.ItemRow | undefined {
    return W.Ran.one(AdCache.getLockArr([group]));
  }

  /**
   * Random item that the player doesn't own, of these groups (1: skins, 2: pets) and gift categories (`kinds`). A
   * category listed twice is twice as likely.
   */
  static getLockItemByArr(
    groups: readonly number[] = [SKINS],
    kinds: readonly number[] = [1],
  ): W.ItemRow | undefined {
    return W.Ran.pick(W.ItemDraws.inCategories(AdCache.getLockArr(groups), kinds), 1)[0];
  }

  static incVnum = W.ItemDraws.incVnum;
}
