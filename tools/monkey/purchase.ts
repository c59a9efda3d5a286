import { Phase } from '../../src/game/modes/phase';
import { HomePlayer, type HomeSight } from '../play/home-player';
import type { Player } from '../play/player';
import { armyOf } from './belongings';

const standing = ({ board }: HomeSight) => armyOf(Object.values(board));
const saved = (sight: HomeSight) =>
  armyOf((JSON.parse(sight.saved) as { rid: number }[]).map(({ rid }) => rid));

/** Runs in the page. Most boards are full after the run: one soldier goes as if he had been thrown out. */
function makeRoom(): void {
  if (!W.Tag.F('free_dock')) Game.Synthetic.cells.find(({ atHome }) => atHome)?.stateDead();
}

/** Buys a soldier for the merge board, if he has the gold. Whoever was paid for must be saved at once, and come. */
export async function buySoldier(player: Player): Promise<void> {
  const buyer = player.as(HomePlayer);
  // Merges end, and an attack that was ordered before them begins.
  await buyer.wait(2000);
  if ((await buyer.look()).phase !== Phase.Merge) return;
  await buyer.page.evaluate(makeRoom);
  const before = await buyer.look();
  await buyer.press('btn_add_jin');
  const after = await buyer.look();
  if (after.gold === before.gold) return;
  if (saved(after) <= saved(before)) throw new Error('A soldier was paid for and is not saved');
  await buyer
    .until((sight) => standing(sight) > standing(before))
    .catch((cause) => {
      throw new Error('A soldier was paid for and has not come', { cause });
    });
}
