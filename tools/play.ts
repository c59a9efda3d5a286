import { designTables } from '../src/content/tables';
import type { ModeName } from '../src/game/modes/modes';
import { buildPage } from './build';
import { GamePage } from './play/game-page';
import { HomeChampion } from './play/home-champion';
import { MODE_LEVELS } from './play/mode-levels';
import { isRunning, type Player } from './play/player';
import { isResult, takeReward } from './play/reward';
import { farRecord, openSavedGame } from './play/saved-game';
import { TowerPlayer } from './play/tower-player';
import { WarPlayer } from './play/war-player';

interface LevelPlayer extends Player {
  /** From the start of a level until it is decided. */
  playLevel(): Promise<void>;
}

const tables = designTables();
/** Who plays a mode, and its levels after row 0. */
const MODES: Record<ModeName, readonly [{ prototype: LevelPlayer }, levels: readonly unknown[]]> = {
  home: [HomeChampion, tables.drama_temp],
  war: [WarPlayer, tables.war_temp],
  tower: [TowerPlayer, tables.tower_temp],
};
/** A level that is lost more often can't be won. */
const MOST_TRIES = 5;

/** Plays levels to a win, one after the other. Throws at one that can't be won or doesn't pay what it should. */
async function playLevels(
  game: GamePage,
  mode: ModeName,
  first = 1,
  last = MODES[mode][1].length - 1,
): Promise<void> {
  const { start, key } = MODE_LEVELS[mode];
  const record = first > 1 ? { ...farRecord(first), [key]: first } : {};
  const player = (await openSavedGame(game, record)).as(MODES[mode][0]);
  let lost = 0;
  for (let level = first; level <= last; ) {
    await player.press(start);
    await player.until(isRunning);
    await player.playLevel();
    // Unless he has seen it by now.
    if (!isResult(await player.look())) {
      await player.until(isResult);
      await player.swipeOn();
    }
    const { isWon, money } = await takeReward(player);
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
    console.log(`${mode} ${level}: ${isWon ? 'won' : 'lost'}, ${money} in the purse`);
    if (isWon) level++;
    lost = isWon ? 0 : lost + 1;
    if (lost === MOST_TRIES) throw new Error(`${mode} ${level} was lost ${lost} times`);
  }
}

async function play(mode: ModeName, ...levels: number[]): Promise<void> {
  const game = await GamePage.open();
  try {
    await playLevels(game, mode, ...levels);
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  } finally {
    await game.close();
  }
}

/** All modes side by side, or one of them from one level to another. */
const [mode, ...levels] = process.argv.slice(2);
const modes = mode ? [mode] : Object.keys(MODES);
await buildPage();
await Promise.all(modes.map((each) => play(each as ModeName, ...levels.map(Number))));
