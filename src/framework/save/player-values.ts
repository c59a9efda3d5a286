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

/** The player's common values by name. Nothing here tests whether there is enough, and only `saveData` saves. */
export class PlayerValues {
  /** None before the cache is ready: reads give 0 then, and writes do nothing. */
  static _C: typeof PlayerCache | undefined;

  static link(cache: typeof PlayerCache): void {
    PlayerValues._C = cache;
  }

  /** Asks for a write of the whole save: one a frame, at its end. */
  static saveData(): void {
    PlayerValues._C?.requestSave();
  }

  static setLoginTime(): void {
    PlayerValues._C?.set('login_time', clock.date());
  }

  static readLoginTime(): number {
    return read('login_time');
  }

  /** When the player last left for the background. */
  static setLastLeavlTime(): void {
    PlayerValues._C?.set(LEAVE_TIME, clock.date());
  }

  static getLastLeaveTime(): number {
    return read(LEAVE_TIME);
  }

  /** Whether the last start was on another local date; true for a new player. Ask before `setLoginTime`. */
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

  /** Level counter of the runner mode. */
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

  // Two further items in use, by item id, and their names outside the game.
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

  /** A second counter of levels, for games that have one. */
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

  /** Evaluated price of an item. */
  static getItemState(id: number): ItemConditionSet | undefined {
    return PlayerValues._C?._ItemBox.getItemState(id);
  }

  static itemFieldById<Field extends keyof ItemRow>(id: number, field: Field): ItemRow[Field] | undefined {
    return PlayerValues._C?._ItemBox.getItemByID(id)?.[field];
  }

  /** Model of an item. */
  static itemMlById(id: number): ItemRow['ml'] | undefined {
    return PlayerValues.itemFieldById(id, 'ml');
  }

  /** The same for the item whose id the player has under a key. */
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
