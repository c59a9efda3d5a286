import { Phase } from '../../src/game/modes/phase';
import { HomeChampion } from '../play/home-champion';
import { FINGER, UNIT } from '../play/home-player';
import { MODE_LEVELS } from '../play/mode-levels';
import { isReady, Player } from '../play/player';
import { isResult, takeReward } from '../play/reward';
import { TowerPlayer } from '../play/tower-player';
import { bestSide } from '../play/track-plan';
import { ALL_WAYS, WarPlayer } from '../play/war-player';
import { endAdvert, findButtons } from './in-page';
import { buySoldier } from './purchase';

/** What takes a player on, the first that is there; offers are refused. */
const ONWARDS = ['btn_agree', 'btn_close', 'btn_no', 'btn_start2'];
/** They stand beside something that is on offer: the merge board, and the chests. */
const SHOPS = ['btn_start2', 'btn_no'];
const STARTS = Object.values(MODE_LEVELS).map(({ start }) => start);
/** Begins a level of the mode whose turn it is, wherever the player is. */
export const startOf = (turn: number) => STARTS[turn % STARTS.length];
/** More than the longest level takes, in looks. */
const PATIENCE = 1000;

/** An offer has come up under the thumb, which makes one more swipe. */
async function swipeInto(leader: HomeChampion, offer: string): Promise<void> {
  const { page } = leader;
  await leader.swipeOn((await page.evaluate(findButtons)).find(({ screen }) => screen === offer));
  if (await page.evaluate(endAdvert, false)) throw new Error(`A swipe that went on has opened an advert`);
}

/** Some units along the track, on the side that is best there, by short swipes. */
async function leadCrowd(player: Player): Promise<void> {
  const leader = player.as(HomeChampion);
  const { way, side, crowd, screens } = await leader.look();
  const piece = (await leader.pieces()).find(({ end }) => way < end);
  const turn = piece ? bestSide(piece.marker, crowd) - side : 0;
  for (let swipe = 0; swipe < 2; swipe++) {
    // A finger that doesn't move leads nobody.
    await leader.touch('touchStart', FINGER.x, FINGER.y + 1);
    await leader.touch('touchMove', FINGER.x - turn * UNIT, FINGER.y);
    await leader.wait(250);
    await leader.touch('touchEnd');
    const { screens: now } = await leader.look();
    if (now.length > screens.length) return swipeInto(leader, now[now.length - 1]);
  }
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
export async function goOn(visitor: Player, turn: number, takeOffer: () => Promise<void>): Promise<void> {
  // Who knows one mode only sees no phase in the others.
  const player: Player = visitor.as(Player);
  const { page } = player;
  const onwards = [...ONWARDS, 'btn_get', startOf(turn)];
  let hasShopped = false;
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
      await takeOffer();
      if (isResult(await player.look())) await takeReward(player);
      else await player.until(isReady);
      // He may have left the advert open.
      await page.evaluate(endAdvert, true);
      return;
    }
    if (name && SHOPS.includes(name) && !hasShopped) {
      if (name === 'btn_start2') await buySoldier(player, turn);
      await takeOffer();
      hasShopped = true;
    } else if (name) {
      await player.press(name);
      // Else the next press would wait so long for what may go meanwhile.
      await player.wait(400);
    } else if (phase === Phase.Running && run) await run(player, look);
    else await player.wait(500);
  }
  throw new Error(`There is no way on: ${JSON.stringify(await player.look())}`);
}
