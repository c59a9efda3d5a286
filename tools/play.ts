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
  /** Plays from the start of a level until it is won or lost. */
  playLevel(): Promise<void>;
}

const tables = designTables();
/** Player class of each mode, and its level table, whose first level is in row 1. */
const MODES: Record<ModeName, readonly [{ prototype: LevelPlayer }, levels: readonly unknown[]]> = {
  home: [HomeChampion, tables.drama_temp],
  war: [WarPlayer, tables.war_temp],
  tower: [TowerPlayer, tables.tower_temp],
};
/** Defeats in a row after which a level counts as impossible to win. */
const MOST_TRIES = 5;

/** Plays levels one after the other until each is won. Throws if a level can't be won or pays the wrong reward. */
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
    // If the result screen isn't open yet, it may open while the player is still swiping: a swipe on it must not press
    // anything.
    if (!isResult(await player.look())) {
      await player.until(isResult);
      await player.swipeOn();
    }
    const { isWon, money } = await takeReward(player);
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
    console.log(`${mode} ${level}: ${isWon ? 'won' : 'lost'}, the player now has ${money}`);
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

/** Command line: a mode, its first and its last level. Without arguments all modes are played at the same time. */
const [mode, ...levels] = process.argv.slice(2);
const modes = mode ? [mode] : Object.keys(MODES);
await buildPage();
await Promise.all(modes.map((each) => play(each as ModeName, ...levels.map(Number))));
