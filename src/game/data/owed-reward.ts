import * as W from '../../framework';
import { CacheData } from './cache-data';

/** Save keys for rewards that are won but not collected yet: the app may end before the player collects them. */
const OWED = { gold: 'owed_gold', diamond: 'owed_diamond' } as const;
export type Currency = keyof typeof OWED;

export function pay(currency: Currency, amount: number): void {
  if (currency === 'diamond') W.ICache.addDiamond(amount);
  else W.ICache.addGold(amount);
}

export function owe(currency: Currency, amount: number): void {
  CacheData.add(OWED[currency], amount);
}

/** Pays the rewards that weren't collected before the app last ended. */
export function payOwed(): void {
  for (const currency of ['gold', 'diamond'] as const) {
    const amount = CacheData.get(OWED[currency]);
    if (amount > 0) pay(currency, amount);
    CacheData.set(OWED[currency], 0);
  }
}
