import { Phase } from '../../src/game/modes/phase';
import { FINGER } from '../play/home-player';
import { Player } from '../play/player';
import { TowerPlayer } from '../play/tower-player';
import { ALL_WAYS, WarPlayer } from '../play/war-player';
import { endAdvert, findButtons } from './in-page';

/** What takes a player on, the first that is there; offers are refused. */
const ONWARDS = ['btn_agree', 'btn_close', 'btn_no', 'btn_get', 'btn_start', 'btn_start2'];
/** More than the longest level takes, in looks. */
const PATIENCE = 1000;
const SIDESTEP = 30;

/** A second along the track, now on this side and now on that. */
async function leadCrowd(player: Player, turn: number): Promise<void> {
  await player.touch('touchStart', FINGER.x, FINGER.y);
  await player.touch('touchMove', FINGER.x + ((turn % 5) - 2) * SIDESTEP, FINGER.y);
  await player.wait(1000);
  await player.touch('touchEnd');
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

/** Plays a level to its end like somebody who knows the game, until the next one is ready; throws at a dead end. */
export async function goOn(visitor: Player): Promise<void> {
  // Who knows one mode only sees no phase in the others.
  const player: Player = visitor.as(Player);
  const { page } = player;
  let played = false;
  for (let look = 0; look < PATIENCE; look++) {
    // Adverts are closed at once, and files that are on their way get time.
    await page.evaluate(endAdvert, false);
    await page.waitForTimeout(1);
    const { screens, phase } = await player.look();
    if (phase === Phase.Ready && played && screens.length === 1) return;
    const buttons = (await page.evaluate(findButtons)).filter(({ screen }) => screen === screens.at(-1));
    const name = ONWARDS.find((wanted) => buttons.some((button) => button.name === wanted));
    const run = RUNS[screens[0]];
    if (name) await player.press(name);
    else if (phase === Phase.Running && run) await run(player, look);
    else await player.wait(500);
    played ||= screens.some((screen) => screen.includes('Result'));
  }
  throw new Error(`There is no way on: ${JSON.stringify(await player.look())}`);
}
