import * as W from '../../../framework';
import type { UIObject } from '../../../ui';
import { type Currency, owe } from '../../data/owed-reward';
import { payReward } from '../pay-reward';

export type Prize =
  /** Gold or diamonds. `picture` and `text` are names of pictures in the wheel's package: the prize, and its amount. */
  | { kind: Currency; amount: number; picture: string; text: string }
  /** A shop item; `item` is its id. */
  | { kind: 'item'; amount: 1; item: number };

const gold = (slot: number): Prize => ({
  amount: slot * 1000,
  kind: 'gold',
  picture: `t${slot}`,
  text: `x${slot}000`,
});

/** Prizes by slot of the wheel; the last one is the best. */
export const PRIZES: readonly Prize[] = [1, 2, 3, 4, 5, 6].map(gold);

/** URLs of two pictures: the prize and its amount. The second one is an empty string for an item. */
export function picturesOf(prize: Prize): [picture: string, text: string] {
  if (prize.kind === 'item') return [`ui://Icon/${W.ItemBox.getItemByID(prize.item).ic}`, ''];
  return [`ui://Turntable/${prize.picture}`, `ui://Turntable/${prize.text}`];
}

/** Saves the prize when the spin begins, so that it isn't lost if the app ends before the wheel stops. */
export function promisePrize(prize: Prize): void {
  if (prize.kind === 'item') W.ItemBox.incItem(W.ItemBox.getItemByID(prize.item));
  else owe(prize.kind, prize.amount);
  W.ICache.saveData();
}

/** Pays gold or diamonds at the end of the spin; items were already given at its start. Only coins fly to a banner. */
export function payPrize(prize: Prize, from: UIObject | null): void {
  if (prize.kind === 'item') return;
  owe(prize.kind, -prize.amount);
  payReward(prize.kind, prize.amount, prize.kind === 'gold' ? from : null);
}
