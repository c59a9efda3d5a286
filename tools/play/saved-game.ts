import type { GamePage } from './game-page';
import { isReady, Player } from './player';

/** Opens the game with these values in its save, and waits until the Home mode is ready. */
export async function openSavedGame(
  { page, address }: GamePage,
  values: Record<string, unknown>,
): Promise<Player> {
  await page.goto(address);
  const visitor = await Player.start(page);
  await visitor.until(isReady);
  await page.evaluate((values) => {
    for (const [key, value] of Object.entries(values)) W.Cache.set(key, value);
    W.ICache.saveData();
    playFrames(2);
  }, values);
  await page.reload();
  const player = await Player.start(page);
  await player.until(isReady);
  return player;
}

/** Saved values of a player who has reached this level, with enough soldiers and gold to go on winning. */
export const farRecord = (level: number) => ({
  grade: level,
  gold: 1000 * level,
  cell_date: JSON.stringify(
    Array.from({ length: 12 }, (_, index) => ({
      index,
      rid: 1001 + 1000 * (index % 2) + Math.min(13, Math.floor(level / 2) + (index % 3)),
    })),
  ),
});
