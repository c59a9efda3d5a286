import * as W from '../../framework';
import { CacheData } from './cache-data';

/** A won level counts at once, its reward is paid at a press: until then it is kept here, in case the app ends. */
const OWED = { gold: 'owed_gold', diamond: 'owed_diamond' } as const;
export type Currency = keyof typeof OWED;

export function pay(currency: Currency, amount: number): void {
  if (currency === 'diamond') W.ICache.addDiamond(amount);
  else W.ICache.addGold(amount);
}

export function owe(currency: Currency, amount: number): void {
  CacheData.add(OWED[currency], amount);
}

/** Pays what an earlier run of the app has left open. */
export function payOwed(): void {
  for (const currency of ['gold', 'diamond'] as const) {
    const amount = CacheData.get(OWED[currency]);
    if (amount > 0) pay(currency, amount);
    CacheData.set(OWED[currency], 0);
  }
}
