import { buildPage } from './build';
import { Monkey } from './monkey/monkey';
import { GamePage } from './play/game-page';

/** Command line arguments. 20 rounds take some minutes. */
const [seed = 1, rounds = 20] = process.argv.slice(2).map(Number);

await buildPage();
const game = await GamePage.open();
try {
  const monkey = await Monkey.start(game, seed);
  const end = await monkey.play(rounds);
  console.log(`Seed ${seed} after ${rounds} rounds: ${JSON.stringify(end)}`);
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
} finally {
  await game.close();
}
