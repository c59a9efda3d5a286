import { randomFrom } from '../../src/content/pictures/painting/random';
import type { GamePage } from '../play/game-page';
import { HomePlayer } from '../play/home-player';
import { farRecord, openSavedGame } from '../play/saved-game';
import type { Chance } from './chance';
import { ownSkins, shells, standInForShell } from './in-page';
import { OFFERS } from './offers';
import { readButtons } from './sight';
import { watchPurse } from './witness';

/** The player starts at a random level in each mode, `LEVELS` at most, and owns `SKINS` skins. */
const LEVELS = 25;
const SKINS = 3;

/**
 * Opens the game with checks of all payments. The game's random numbers and remote switches also depend on the seed.
 */
export async function openWatchedGame(game: GamePage, seed: number, chance: Chance): Promise<HomePlayer> {
  const { page } = game;
  await page.addInitScript({ content: `Math.random = (${randomFrom})(${seed});` });
  await page.addInitScript(readButtons, OFFERS);
  await page.addInitScript(watchPurse);
  await page.addInitScript(standInForShell, shells[seed % shells.length]);
  const level = () => 1 + chance.upTo(LEVELS);
  const record = { ...farRecord(level()), war_grade: level(), tower_grade: level() };
  const player = (await openSavedGame(game, record)).as(HomePlayer);
  await page.evaluate(ownSkins, SKINS);
  return player;
}
