import { afterEach, test } from 'vitest';
import { Monkey } from '../../tools/monkey/monkey';
import { GamePage } from '../../tools/play/game-page';

let game: GamePage;
afterEach(() => game.close());

test('a player that presses at random finds no errors and never gets stuck', async () => {
  game = await GamePage.open();
  const monkey = await Monkey.start(game, 1);
  await monkey.play(2);
});
