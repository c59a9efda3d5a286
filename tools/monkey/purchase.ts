import { Phase } from '../../src/game/modes/phase';
import { DOCKS, HomePlayer, type HomeSight } from '../play/home-player';
import type { Player } from '../play/player';
import { armyOf } from './belongings';
import { findButtons } from './in-page';

const standing = ({ board }: HomeSight) => armyOf(Object.values(board));

/** Runs in the page. Most boards are full after the run: some soldiers go as if they had been thrown out. */
function makeRoom(docks: number): void {
  const soldiers = Game.Synthetic.cells.filter(({ atHome }) => atHome);
  for (const soldier of soldiers.slice(0, Math.max(0, docks))) soldier.stateDead();
}

const KINDS = [
  { button: 'btn_add_jin', price: 'buy_jin_gold' },
  { button: 'btn_add_yuan', price: 'buy_yuan_gold' },
];

/** Runs in the page. What is left is nearly enough for two more soldiers: each costs 100 more than the last one. */
function spendGold(price: string): void {
  W.ICache.setGold(2 * Number(W.Cache.get(price)) + 99);
  W.ICache.saveData();
  Game.GoldAnim.showGold(null, null);
  window.witness.forget();
}

/** Buys a soldier for the merge board with the last gold, by a double tap: a near or a far one in turn. He must come. */
export async function buySoldier(player: Player, turn: number): Promise<void> {
  const buyer = player.as(HomePlayer);
  const { page } = buyer;
  // Merges end, and an attack that was ordered before them begins.
  await buyer.wait(2000);
  const { phase, board } = await buyer.look();
  if (phase !== Phase.Merge) return;
  // For whoever else is on offer, too.
  await page.evaluate(makeRoom, 3 - DOCKS + Object.keys(board).length);
  const { button: name, price } = KINDS[turn % KINDS.length];
  await page.evaluate(spendGold, price);
  // A price that comes in the place of a video takes no touches yet.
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
      throw new Error('A soldier was paid for and has not come', { cause });
    });
}
