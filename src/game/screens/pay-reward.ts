import * as W from '../../framework';
import type { UIObject } from '../../ui';
import { type Currency, pay } from '../data/owed-reward';
import { GoldAnim } from './gold-anim';
import { UiUtils } from './utils/ui-utils';

/** Pays a reward, saves, and shows the payment. */
export function payReward(currency: Currency, amount: number, from: UIObject | null): void {
  pay(currency, amount);
  W.ICache.saveData();
  showPayment(currency, from);
}

/** Updates the totals on the screens. With `from`, also lets pictures fly from there to the banner of the currency. */
export function showPayment(currency: Currency, from: UIObject | null): void {
  if (currency === 'gold') GoldAnim.showGold(from, UiUtils.banner_gold);
  else GoldAnim.showDiamond(from, UiUtils.banner_diamond);
}
