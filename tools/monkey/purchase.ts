import { Phase } from '../../src/game/modes/phase';
import { DOCKS, HomePlayer, type HomeSight } from '../play/home-player';
import type { Player } from '../play/player';
import { armyOf } from './belongings';
import { findButtons } from './in-page';

const standing = ({ board }: HomeSight) => armyOf(Object.values(board));

/** Runs in the page. Removes some soldiers, since the merge board is usually full after the run. */
function makeRoom(docks: number): void {
  const soldiers = Game.Synthetic.cells.filter(({ atHome }) => atHome);
  for (const soldier of soldiers.slice(0, Math.max(0, docks))) soldier.stateDead();
}

const KINDS = [
  { button: 'btn_add_jin', price: 'buy_jin_gold' },
  { button: 'btn_add_yuan', price: 'buy_yuan_gold' },
];

/**
 * Runs in the page. Leaves the player enough gold for one soldier but 1 too little for two: the second costs 100 more
 * than the first.
 */
function spendGold(price: string): void {
  W.ICache.setGold(2 * Number(W.Cache.get(price)) + 99);
  W.ICache.saveData();
  Game.GoldAnim.showGold(null, null);
  window.witness.forget();
}

/**
 * Double-taps a button that sells soldiers for the merge board, with gold for only one. Throws if that soldier doesn't
 * appear. `turn` alternates between melee and ranged soldiers.
 */
export async function buySoldier(player: Player, turn: number): Promise<void> {
  const buyer = player.as(HomePlayer);
  const { page } = buyer;
  // Waits until running merges have ended, and until an attack that was already ordered has begun.
  await buyer.wait(2000);
  const { phase, board } = await buyer.look();
  if (phase !== Phase.Merge) return;
  // Leaves room for soldiers from other offers, too.
  await page.evaluate(makeRoom, 3 - DOCKS + Object.keys(board).length);
  const { button: name, price } = KINDS[turn % KINDS.length];
  await page.evaluate(spendGold, price);
  // A button that has just changed from a video to a price ignores touches at first.
  await buyer.wait(1000);
  const before = await buyer.look();
  const button = (await page.evaluate(findButtons)).find((one) => one.name === name)!;
  for (let tap = 0; tap < 2; tap++) {
    await buyer.stroke(button, button);
    await buyer.wait(100);
  }
  await buyer
    .until((sight) => standing(sight) > standing(before))
    .catch((cause) => {
      throw new Error("A soldier was paid for, but didn't appear", { cause });
    });
}
