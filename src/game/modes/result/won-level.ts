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

/** The one that no result screen has shown yet. */
let latest: Win | null = null;

/**
 * The level in play is won: from here on the next one is open and the reward is the player's, whatever comes between.
 * Told again before its result shows, it counts once.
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

/** The reward, for the result screen that will pay it. One that opens without a win before it wins the level itself. */
export function takeWin(mode: ModeName): number {
  const { amount } = latest ?? winLevel(mode);
  latest = null;
  return amount;
}

/** Pays the winner who goes on before his result has come. */
export function payWin(): void {
  if (!latest) return;
  const { currency, amount } = latest;
  latest = null;
  owe(currency, -amount);
  payReward(currency, amount, null);
}
