import type { SavedKey } from '../../content/tables/start-values';
import * as W from '../../framework';
import { SwitchM0 } from '../settings/switch-m0';
import { type BoardEntry, readBoard, readList } from './board-list';
import * as pickers from './item-pickers';

/**
 * The game's own values in the player cache. Nothing here saves. What every game of the framework has (gold, diamonds,
 * the first mode's level, the skin in use) goes through `W.ICache`.
 */
export class CacheData {
  /**
   * Always a number: a value that is none is replaced by 0, in the cache too. Lists and texts must not be read
   * through it.
   */
  static get(key: SavedKey): number {
    const value = W.Cache.get(key);
    const number = Number(value ?? 0) || 0;
    if (value !== number) W.Cache.set(key, number);
    return number;
  }

  static set(key: SavedKey, value: unknown): void {
    W.Cache.set(key, value);
  }

  static add(key: SavedKey, amount = 1): void {
    W.Cache.set(key, CacheData.get(key) + amount);
  }

  static dec(key: SavedKey, amount = 1): void {
    CacheData.add(key, -amount);
  }

  /** A list that is kept as a text; empty when it cannot be read. */
  static getList(key: SavedKey): unknown[] {
    return readList(W.Cache.get(key));
  }

  static setList(key: SavedKey, list: readonly unknown[]): void {
    W.Cache.set(key, JSON.stringify(list));
  }

  static addToList(key: SavedKey, entry: unknown): void {
    CacheData.setList(key, [...CacheData.getList(key), entry]);
  }

  static removeFromList(key: SavedKey, index: number): void {
    CacheData.setList(
      key,
      CacheData.getList(key).filter((_, i) => i !== index),
    );
  }

  /** Soldiers on the merge board. */
  static getCellDate(): BoardEntry[] {
    return readBoard(W.Cache.get('cell_date'));
  }

  static setCellDate(board: readonly BoardEntry[]): void {
    W.Cache.set('cell_date', JSON.stringify(board));
  }

  static getWarGrade(): number {
    return CacheData.get('war_grade');
  }

  static setWarGrade(grade: number): void {
    CacheData.set('war_grade', grade);
  }

  static addWarGrade(): void {
    CacheData.add('war_grade');
  }

  static getTowerGrade(): number {
    return CacheData.get('tower_grade');
  }

  static setTowerGrade(grade: number): void {
    CacheData.set('tower_grade', grade);
  }

  static addTowerGrade(): void {
    CacheData.add('tower_grade');
  }

  /** Stamina. */
  static getPhysical(): number {
    if (CacheData.get('physical') < 0) CacheData.set('physical', 0);
    return CacheData.get('physical');
  }

  static setPhysices(amount: number): void {
    CacheData.set('physical', amount);
  }

  static addPhysical(amount: number): void {
    CacheData.setPhysices(Math.min(CacheData.getPhysical() + amount, SwitchM0.physical_power));
  }

  static decPhysical(amount: number): void {
    CacheData.setPhysices(Math.max(0, CacheData.getPhysical() - amount));
  }

  // Random gifts and offers out of the shop's items.
  static getLockItem = pickers.getLockItem;
  static getLockItemByArr = pickers.getLockItemByArr;
  static getTurnItemByArr = pickers.getTurnItemByArr;
  static getLockArr = pickers.getLockArr;
  static getUnlocked = pickers.getUnlocked;
  static getUnlockedWeapon = pickers.getUnlockedWeapon;

  static incVnum = W.ItemDraws.incVnum;
}
