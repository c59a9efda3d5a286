import { Phase } from '../../src/game/modes/phase';
import { HomeChampion } from '../play/home-champion';
import { FINGER, UNIT } from '../play/home-player';
import { MODE_LEVELS } from '../play/mode-levels';
import { Player } from '../play/player';
import { takeReward } from '../play/reward';
import { TowerPlayer } from '../play/tower-player';
import { bestSide } from '../play/track-plan';
import { ALL_WAYS, WarPlayer } from '../play/war-player';
import { endAdvert, findButtons } from './in-page';
import { buySoldier } from './purchase';

/** What takes a player on, the first that is there; offers are refused. */
const ONWARDS = ['btn_agree', 'btn_close', 'btn_no', 'btn_start2'];
const STARTS = Object.values(MODE_LEVELS).map(({ start }) => start);
/** Begins a level of the mode whose turn it is, wherever the player is. */
export const startOf = (turn: number) => STARTS[turn % STARTS.length];
/** More than the longest level takes, in looks. */
const PATIENCE = 1000;

/** Some units along the track, on the side that is best there. */
async function leadCrowd(player: Player): Promise<void> {
  const leader = player.as(HomeChampion);
  const { way, side, crowd } = await leader.look();
  const piece = (await leader.pieces()).find(({ end }) => way < end);
  const turn = piece ? bestSide(piece.marker, crowd) - side : 0;
  // A finger that doesn't move leads nobody.
  await leader.touch('touchStart', FINGER.x, FINGER.y + 1);
  await leader.touch('touchMove', FINGER.x - turn * UNIT, FINGER.y);
  await leader.wait(500);
  await leader.touch('touchEnd');
}

/** The best move; who has lost too much in traps for any gives up. */
async function fightOn(player: Player, turn: number): Promise<void> {
  const fighter = player.as(WarPlayer);
  const { free } = await fighter.look();
  if (free && (await fighter.move())) return;
  if (free) await fighter.swipe(ALL_WAYS[turn % ALL_WAYS.length]);
  await fighter.wait(500);
}

async function dropOn(player: Player): Promise<void> {
  const climber = player.as(TowerPlayer);
  const { free } = await climber.look();
  const next = free && (await climber.findDrop());
  if (next) await climber.drop(next);
  await climber.wait(500);
}

/** What a player does in each mode while the level runs, by the mode's screen. */
const RUNS: Record<string, (player: Player, turn: number) => Promise<void>> = {
  'ui://Home/Main': leadCrowd,
  'ui://WarHome/Main': fightOn,
  'ui://TowerHome/Main': dropOn,
};

/**
 * Plays a level to its end like somebody who knows the game, until the next one is ready; throws at a dead end. Where
 * none is in play the turn tells the mode.
 */
export async function goOn(visitor: Player, turn: number): Promise<void> {
  // Who knows one mode only sees no phase in the others.
  const player: Player = visitor.as(Player);
  const { page } = player;
  const onwards = [...ONWARDS, 'btn_get', startOf(turn)];
  let isReinforced = false;
  for (let look = 0; look < PATIENCE; look++) {
    // Adverts are closed at once, and files that are on their way get time.
    while (await page.evaluate(endAdvert, false));
    await page.waitForTimeout(1);
    const { screens, phase } = await player.look();
    const buttons = (await page.evaluate(findButtons)).filter(({ screen }) => screen === screens.at(-1));
    const name = onwards.find((wanted) => buttons.some((button) => button.name === wanted));
    const run = RUNS[screens[0]];
    if (name === 'btn_get') {
      // The winner may still reach a chest.
      await player.wait(1000);
      await takeReward(player);
      return;
    }
    if (name === 'btn_start2' && !isReinforced) {
      await buySoldier(player);
      isReinforced = true;
    } else if (name) await player.press(name);
    else if (phase === Phase.Running && run) await run(player, look);
    else await player.wait(500);
  }
  throw new Error(`There is no way on: ${JSON.stringify(await player.look())}`);
}
