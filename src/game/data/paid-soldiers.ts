import * as W from '../../framework';
import type { BoardEntry } from './board-list';
import { CacheData } from './cache-data';

const PRICE_STEP = 100;
const HIGHEST_PRICE = 5000;
/** From this price on, the soldier sold has merge level 2. */
const SECOND_LEVEL_PRICE = 3000;
/** Price if `paySoldier` is called without a kind of soldier. */
const FIXED_PRICE = 100;

/** Soldiers sold on the merge board: save key of the price, and model of the first merge level. */
const SOLDIERS = {
  near: { priceKey: 'buy_jin_gold', rid: 1001 },
  far: { priceKey: 'buy_yuan_gold', rid: 2001 },
} as const;
export type SoldierKind = keyof typeof SOLDIERS;

export const soldierPrice = (kind: SoldierKind): number =>
  Math.min(CacheData.get(SOLDIERS[kind].priceKey), HIGHEST_PRICE);

/** Takes the price in gold and raises it for the next soldier; false if there isn't enough gold. */
export function paySoldier(kind: SoldierKind | null): boolean {
  const price = kind ? soldierPrice(kind) : FIXED_PRICE;
  if (W.ICache.getGold() < price) return false;
  W.ICache.decGold(price);
  if (kind) CacheData.set(SOLDIERS[kind].priceKey, Math.min(price + PRICE_STEP, HIGHEST_PRICE));
  return true;
}

/** Model of the soldier just sold. Call it after the payment: the raised price decides the merge level. */
export const soldierOnSale = (kind: SoldierKind): number =>
  SOLDIERS[kind].rid + (soldierPrice(kind) >= SECOND_LEVEL_PRICE ? 1 : 0);

/** Adds a new soldier to the saved board, and writes the save at once, to store him together with his payment. */
export function keepSoldier(board: BoardEntry[], rid: number): void {
  board.push({ index: -1, rid });
  CacheData.setCellDate(board);
  W.ICache.saveData();
}
