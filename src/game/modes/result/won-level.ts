import * as W from '../../../framework';
import { CacheData } from '../../data/cache-data';
import { type Currency, owe } from '../../data/owed-reward';
import { payReward } from '../../screens/pay-reward';
import { MODES, type ModeName } from '../modes';
import { levelReward } from './level-reward';

interface Win {
  currency: Currency;
  amount: number;
}

/** The win that no result screen has shown yet. */
let latest: Win | null = null;

/**
 * Counts the open level as won: unlocks the next level and saves the reward, in case the app is closed. Further calls
 * before the result screen opens change nothing.
 */
export function winLevel(mode: ModeName): Win {
  if (latest) return latest;
  const { level, pays } = MODES[mode];
  latest = { currency: pays, amount: levelReward(mode, CacheData.get(level), true) };
  owe(pays, latest.amount);
  CacheData.add(level);
  W.ICache.saveData();
  return latest;
}

/**
 * Reward of the won level, for the result screen to pay. Counts the level as won if `winLevel` hasn't been called yet.
 */
export function takeWin(mode: ModeName): number {
  const { amount } = latest ?? winLevel(mode);
  latest = null;
  return amount;
}

/** Pays for a won level if the player has gone on before the result screen could show the reward. */
export function payWin(): void {
  if (!latest) return;
  const { currency, amount } = latest;
  latest = null;
  owe(currency, -amount);
  payReward(currency, amount, null);
}
