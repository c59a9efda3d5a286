import * as W from '../../framework';
import type { BoardEntry } from './board-list';
import { CacheData } from './cache-data';

const PRICE_STEP = 100;
const HIGHEST_PRICE = 5000;
/** From this price on the soldier comes with merge level 2. */
const SECOND_LEVEL_PRICE = 3000;
/** Of whatever else is sold. */
const FIXED_PRICE = 100;

/** What the board sells: where the price is kept and the model of the first merge level. */
const SOLDIERS = {
  near: { priceKey: 'buy_jin_gold', rid: 1001 },
  far: { priceKey: 'buy_yuan_gold', rid: 2001 },
} as const;
export type SoldierKind = keyof typeof SOLDIERS;

export const soldierPrice = (kind: SoldierKind): number =>
  Math.min(CacheData.get(SOLDIERS[kind].priceKey), HIGHEST_PRICE);

/** Takes the price in gold and raises it for the next soldier; false when the gold is short. */
export function paySoldier(kind: SoldierKind | null): boolean {
  const price = kind ? soldierPrice(kind) : FIXED_PRICE;
  if (W.ICache.getGold() < price) return false;
  W.ICache.decGold(price);
  if (kind) CacheData.set(SOLDIERS[kind].priceKey, Math.min(price + PRICE_STEP, HIGHEST_PRICE));
  return true;
}

/** Model of the soldier on sale. Asked after the payment: the raised price decides. */
export const soldierOnSale = (kind: SoldierKind): number =>
  SOLDIERS[kind].rid + (soldierPrice(kind) >= SECOND_LEVEL_PRICE ? 1 : 0);

/**
 * Saves a soldier who was paid for, by gold, video or credit, in the same call as the payment: the board itself
 * is saved at the attack only. Appended plainly, so that several may wait for a dock.
 */
export function keepSoldier(board: BoardEntry[], rid: number): void {
  board.push({ index: -1, rid });
  CacheData.setCellDate(board);
  W.ICache.saveData();
}
