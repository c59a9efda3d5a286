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

/** Buttons that lead to the next level, in order of preference. Pressing them declines offers. */
const ONWARDS = ['btn_agree', 'btn_close', 'btn_no', 'btn_start2'];
/** Buttons of screens on which something is for sale: the merge board and the chests. */
const SHOPS = ['btn_start2', 'btn_no'];
const STARTS = Object.values(MODE_LEVELS).map(({ start }) => start);
/** Start button of the mode whose turn it is. Every mode shows the start buttons of all modes. */
export const startOf = (turn: number) => STARTS[turn % STARTS.length];
/** Maximum number of steps in a level; the longest level takes fewer. */
const PATIENCE = 1000;

/** Swipes across a button of an offer that has just opened under the thumb. Throws if that presses the button. */
async function swipeInto(leader: HomeChampion, offer: string): Promise<void> {
  const { page } = leader;
  await leader.swipeOn((await page.evaluate(findButtons)).find(({ screen }) => screen === offer));
  if (await page.evaluate(endAdvert, false))
    throw new Error('A swipe that continued on a new screen opened an advert');
}

/** Leads the crowd some units along the track by short swipes, to the best side for the next gate or obstacle. */
async function leadCrowd(player: Player): Promise<void> {
  const leader = player.as(HomeChampion);
  const { way, side, crowd, screens } = await leader.look();
  const piece = (await leader.pieces()).find(({ end }) => way < end);
  const turn = piece ? bestSide(piece.marker, crowd) - side : 0;
  for (let swipe = 0; swipe < 2; swipe++) {
    // The crowd only follows a finger that moves.
    await leader.touch('touchStart', FINGER.x, FINGER.y + 1);
    await leader.touch('touchMove', FINGER.x - turn * UNIT, FINGER.y);
    await leader.wait(250);
    await leader.touch('touchEnd');
    const { screens: now } = await leader.look();
    if (now.length > screens.length) return swipeInto(leader, now[now.length - 1]);
  }
}

/**
 * Makes the best move in the War mode. If traps have left the hero too weak for every opponent, swipes in any
 * direction.
 */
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

/** What the player does while a level is running, by the mode's screen. */
const RUNS: Record<string, (player: Player, turn: number) => Promise<void>> = {
  'ui://Home/Main': leadCrowd,
  'ui://WarHome/Main': fightOn,
  'ui://TowerHome/Main': dropOn,
};

/**
 * Plays a level to its end like an experienced player, until the next one is ready. If no level is running, `turn`
 * selects the mode. Throws if the player gets stuck.
 */
export async function goOn(visitor: Player, turn: number, takeOffer: () => Promise<void>): Promise<void> {
  // A plain `Player` sees the phase of every mode, the player class of a single mode only that of its own.
  const player: Player = visitor.as(Player);
  const { page } = player;
  const onwards = [...ONWARDS, 'btn_get', startOf(turn)];
  let hasShopped = false;
  for (let look = 0; look < PATIENCE; look++) {
    // Closes all adverts, and gives files time to load.
    while (await page.evaluate(endAdvert, false));
    await page.waitForTimeout(1);
    const { screens, phase } = await player.look();
    const buttons = (await page.evaluate(findButtons)).filter(({ screen }) => screen === screens.at(-1));
    const name = onwards.find((wanted) => buttons.some((button) => button.name === wanted));
    const run = RUNS[screens[0]];
    if (name === 'btn_get') {
      // Waits a moment: after a win, the hero may still be on his way to a chest.
      await player.wait(1000);
      await takeOffer();
      if (isResult(await player.look())) await takeReward(player);
      else await player.until(isReady);
      // `takeOffer` may have left an advert open.
      await page.evaluate(endAdvert, true);
      return;
    }
    if (name && SHOPS.includes(name) && !hasShopped) {
      if (name === 'btn_start2') await buySoldier(player, turn);
      await takeOffer();
      hasShopped = true;
    } else if (name) {
      await player.press(name);
      // Lets the screen of this button close. Otherwise the next press might wait for a button that is about to
      // disappear.
      await player.wait(400);
    } else if (phase === Phase.Running && run) await run(player, look);
    else await player.wait(500);
  }
  throw new Error(`Found no button that leads to the next level: ${JSON.stringify(await player.look())}`);
}
