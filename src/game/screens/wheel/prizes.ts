import * as W from '../../../framework';
import type { UIObject } from '../../../ui';
import { type Currency, owe } from '../../data/owed-reward';
import { payReward } from '../pay-reward';

export type Prize =
  /** `picture` and `text` (its number) are pictures of the wheel's package. */
  | { kind: Currency; amount: number; picture: string; text: string }
  /** An item by its id. */
  | { kind: 'item'; amount: 1; item: number };

const gold = (slot: number): Prize => ({
  amount: slot * 1000,
  kind: 'gold',
  picture: `t${slot}`,
  text: `x${slot}000`,
});

/** By slot, the best one last. */
export const PRIZES: readonly Prize[] = [1, 2, 3, 4, 5, 6].map(gold);

/** Addresses of the prize's picture and of its number, which an item has none of. */
export function picturesOf(prize: Prize): [picture: string, text: string] {
  if (prize.kind === 'item') return [`ui://Icon/${W.ItemBox.getItemByID(prize.item).ic}`, ''];
  return [`ui://Turntable/${prize.picture}`, `ui://Turntable/${prize.text}`];
}

/** A spin is used up when it begins: from then on the prize is the player's, whatever becomes of the app. */
export function promisePrize(prize: Prize): void {
  if (prize.kind === 'item') W.ItemBox.incItem(W.ItemBox.getItemByID(prize.item));
  else owe(prize.kind, prize.amount);
  W.ICache.saveData();
}

/** At the end of the spin; an item has been given already. Only gold flies. */
export function payPrize(prize: Prize, from: UIObject | null): void {
  if (prize.kind === 'item') return;
  owe(prize.kind, -prize.amount);
  payReward(prize.kind, prize.amount, prize.kind === 'gold' ? from : null);
}
