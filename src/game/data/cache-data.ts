import type { SavedKey } from '../../content/tables/start-values';
import * as W from '../../framework';
import { SwitchM0 } from '../settings/switch-m0';
import { type BoardEntry, readBoard, readList } from './board-list';
import * as pickers from './item-pickers';

/**
 * Values in the player's save that only this game has. Those of every game of the framework (gold, diamonds, the first
 * mode's level, the skin in use) are in `W.ICache`, whose `saveData` writes the save.
 */
export class CacheData {
  /** Reads a number. Replaces any other value in the cache by a number, so never read lists or texts with this. */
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

  /** Reads a list stored as JSON; empty if it can't be parsed. */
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

  /** Soldiers on the merge board, as saved. */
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

  /** The player's stamina, never below 0. */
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

  // Shop items for gifts and offers, most of them drawn at random.
  static getLockItem = pickers.getLockItem;
  static getLockItemByArr = pickers.getLockItemByArr;
  static getTurnItemByArr = pickers.getTurnItemByArr;
  static getLockArr = pickers.getLockArr;
  static getUnlocked = pickers.getUnlocked;
  static getUnlockedWeapon = pickers.getUnlockedWeapon;

  static incVnum = W.ItemDraws.incVnum;
}
