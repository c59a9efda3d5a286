import { clock } from '../../engine';
import type { ItemConditionSet } from '../items/item-condition-set';
import type { ItemRow } from '../items/item-rows';
import { isSameDay } from '../tasks/calendar';
import type { PlayerCache } from './player-cache';
import { toNumber } from './stored-values';

const LEAVE_TIME = 'leave_time';
const JEWEL = 'player_jewel';
const GAOGEN = 'player_gaogen';
const GRADE_PG = 'grade_pg';

/**
 * Getters and setters for common values of the player, such as gold and level. Spending doesn't check the balance, and
 * changes are only saved by `saveData`.
 */
export class PlayerValues {
  /** The player's data; undefined before `PlayerCache.Init`. Until then, getters return 0 and setters do nothing. */
  static _C: typeof PlayerCache | undefined;

  static link(cache: typeof PlayerCache): void {
    PlayerValues._C = cache;
  }

  /** Requests a write of the whole save at the end of the frame. */
  static saveData(): void {
    PlayerValues._C?.requestSave();
  }

  static setLoginTime(): void {
    PlayerValues._C?.set('login_time', clock.date());
  }

  static readLoginTime(): number {
    return read('login_time');
  }

  /** Stores the current time as the player's leaving time. Called when the game goes to the background. */
  static setLastLeavlTime(): void {
    PlayerValues._C?.set(LEAVE_TIME, clock.date());
  }

  static getLastLeaveTime(): number {
    return read(LEAVE_TIME);
  }

  /** Whether the last start was on another local date. True for a new player. Call this before `setLoginTime`. */
  static checkIsNewDay(): boolean {
    return !isSameDay(PlayerValues.readLoginTime(), clock.date());
  }

  static getGold(): number {
    return read('gold');
  }

  static addGold(amount: number): void {
    PlayerValues._C?.add('gold', amount);
  }

  static setGold(amount: number): void {
    PlayerValues._C?.set('gold', amount);
  }

  static decGold(amount: number): void {
    PlayerValues._C?.add('gold_cost', amount);
    PlayerValues._C?.dec('gold', amount);
  }

  static getDiamond(): number {
    return read('diamond');
  }

  static addDiamond(amount: number): void {
    PlayerValues._C?.add('diamond', amount);
  }

  static setDiamond(amount: number): void {
    PlayerValues._C?.set('diamond', amount);
  }

  static spendDiamond(amount: number): void {
    PlayerValues._C?.add('total_diamond_cost', amount);
    PlayerValues._C?.dec('diamond', amount);
  }

  /** The player's current level in the runner mode. */
  static getGrade(): number {
    return read('grade');
  }

  static setGrade(grade: number): void {
    PlayerValues._C?.set('grade', grade);
  }

  static addGrade(): void {
    PlayerValues._C?.add('grade', 1);
  }

  /** Item id of the skin in use. */
  static getPlayerSkin(): number {
    return read('player_skin');
  }

  static setPlayerSkin(itemId: number): void {
    PlayerValues._C?.set('player_skin', itemId);
  }

  static getPlayerSkinMl(): ItemRow['ml'] | undefined {
    return PlayerValues.itemMlByKey('player_skin');
  }

  // `player_jewel` and `player_gaogen` are two more items that the player can have in use, besides the skin. Their
  // getters return the item's id, those that end in `Ae` its external name.
  static getPlayerJewel(): number {
    return read(JEWEL);
  }

  static setPlayerJewel(itemId: number): void {
    PlayerValues._C?.set(JEWEL, itemId);
  }

  static getPlayerJewelAe(): string | undefined {
    return PlayerValues.itemAeByKey(JEWEL);
  }

  static getPlayerGaogen(): number {
    return read(GAOGEN);
  }

  static setPlayerGaogen(itemId: number): void {
    PlayerValues._C?.set(GAOGEN, itemId);
  }

  static getPlayerGaogenAe(): string | undefined {
    return PlayerValues.itemAeByKey(GAOGEN);
  }

  /** A second level counter, for games that need one. */
  static getGradePg(): number {
    return read(GRADE_PG);
  }

  static setGradePg(grade: number): void {
    PlayerValues._C?.set(GRADE_PG, grade);
  }

  static addGradePg(): void {
    PlayerValues._C?.add(GRADE_PG, 1);
  }

  static decGradePg(): void {
    PlayerValues._C?.dec(GRADE_PG, 1);
  }

  /** Price of an item, and whether the player can pay it. */
  static getItemState(id: number): ItemConditionSet | undefined {
    return PlayerValues._C?._ItemBox.getItemState(id);
  }

  static itemFieldById<Field extends keyof ItemRow>(id: number, field: Field): ItemRow[Field] | undefined {
    return PlayerValues._C?._ItemBox.getItemByID(id)?.[field];
  }

  /** Resource id of an item's model. */
  static itemMlById(id: number): ItemRow['ml'] | undefined {
    return PlayerValues.itemFieldById(id, 'ml');
  }

  /** Field of an item in use. `key` is the player's value that contains the item's id, such as "player_skin". */
  static itemFieldByKey<Field extends keyof ItemRow>(key: string, field: Field): ItemRow[Field] | undefined {
    return PlayerValues.itemFieldById(read(key), field);
  }

  static itemMlByKey(key: string): ItemRow['ml'] | undefined {
    return PlayerValues.itemFieldByKey(key, 'ml');
  }

  static itemAeByKey(key: string): string | undefined {
    return PlayerValues.itemFieldByKey(key, 'ae');
  }

  static getEs(): unknown {
    return PlayerValues._C?.get('es');
  }

  static setEs(value: unknown): void {
    PlayerValues._C?.set('es', value);
  }
}

const read = (key: string): number => toNumber(PlayerValues._C?.get(key));
