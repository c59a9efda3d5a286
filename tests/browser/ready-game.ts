import { expect } from 'vitest';
import { GamePage } from '../../tools/play/game-page';
import { HomePlayer } from '../../tools/play/home-player';
import { isReady } from '../../tools/play/player';

/** Opens the game for a new player and waits until the first level can be started. */
export async function openReadyGame(
  size?: Parameters<typeof GamePage.open>[0],
): Promise<{ game: GamePage; player: HomePlayer }> {
  const game = await GamePage.open(size);
  await game.page.goto(game.address);
  const player = await HomePlayer.start(game.page);
  await player.until(isReady);
  return { game, player };
}

export async function closeGame(game: GamePage): Promise<void> {
  await game.close();
  expect(game.errors).toEqual([]);
}
