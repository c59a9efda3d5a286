import { afterAll, beforeAll, expect, test } from 'vitest';
import { EFFECTS as HOME_EFFECTS } from '../../src/game/modes/home/scene/home-content';
import { EFFECTS as TOWER_EFFECTS } from '../../src/game/modes/tower/scene/tower-content';
import { EFFECTS as WAR_EFFECTS } from '../../src/game/modes/war/scene/war-content';
import { loseContext } from '../../tools/monkey/in-page';
import { GamePage } from '../../tools/play/game-page';
import { isReady, isRunning, Player } from '../../tools/play/player';
import { closeGame } from './ready-game';

declare global {
  interface Window {
    /** Number of WebGL programs that the page has linked so far. */
    programs: number;
  }
}

let game: GamePage;
let player: Player;

beforeAll(async () => {
  game = await GamePage.open();
  await game.page.addInitScript(() => {
    const { prototype } = WebGL2RenderingContext;
    const { linkProgram } = prototype;
    window.programs = 0;
    prototype.linkProgram = function (program) {
      window.programs++;
      linkProgram.call(this, program);
    };
  });
}, 90_000);
afterAll(() => closeGame(game));

/** Number of linked programs, once everything has been drawn and no program is waiting to be compiled. */
async function count(): Promise<number> {
  do await player.wait(300);
  while (await game.page.evaluate(() => W.Fl._fq.length > 0));
  return game.page.evaluate(() => window.programs);
}

async function play(effects: readonly number[]): Promise<void> {
  await game.page.evaluate((ids) => {
    for (const id of ids) {
      W.Mem.G({ id }, null, (effect) => {
        W.TR3.addChild(W.S3D.main!.camera, effect!, { lp: [0, 0, -8] });
        W.TR3.playParticle(effect!);
      });
    }
  }, effects);
  while (await game.page.evaluate(() => Engine.loader.pending)) await player.wait(50);
}

test.each([
  ['btn_game1', WAR_EFFECTS],
  ['btn_tower', TOWER_EFFECTS],
])('no shaders are compiled after the start, also in the mode of %s', async (button, effects) => {
  await game.page.goto(game.address);
  player = await Player.start(game.page);
  await player.until(isReady);
  await game.page.evaluate(() => {
    Engine.frame.drawing = true;
  });
  const linked = await count();
  expect(linked).toBeGreaterThan(15);
  await play(HOME_EFFECTS);
  expect(await count()).toBe(linked);
  await player.press(button);
  await player.until(isRunning);
  await play(effects);
  expect(await count()).toBe(linked);
});

test('after a lost graphics context all shaders are ready again, and no deleted one is queried', async () => {
  await game.page.goto(game.address);
  player = await Player.start(game.page);
  await player.until(isReady);
  await count();
  await game.page.evaluate(loseContext);
  await game.page.evaluate(() => {
    Engine.frame.drawing = true;
  });
  const linked = await count();
  await play(HOME_EFFECTS);
  expect(await count()).toBe(linked);
  // Time for the game to query all programs, which it does one by one.
  await player.wait(2000);
  expect(await game.page.evaluate(() => Display.graphicsContext()!.getError())).toBe(0);
});
