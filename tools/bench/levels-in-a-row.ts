import type { CDPSession, Page } from 'playwright-core';
import { randomFrom } from '../../src/content/pictures/painting/random';
import type { ModeName } from '../../src/game/modes/modes';
import { MODE_LEVELS } from '../play/mode-levels';
import { isReady, isRunning, type Player } from '../play/player';
import { openSavedGame } from '../play/saved-game';
import { openForMeasuring, showFrames } from './measured-page';

const LEVELS = 20;

/**
 * Turns off the browser's optimising compilers. They run at random times, and their memory would hide what the game
 * itself keeps.
 */
const PLAIN_CODE = '--js-flags=--no-sparkplug --no-maglev --no-opt';

const SCREENS: Record<ModeName, string> = { home: 'Home', war: 'WarHome', tower: 'TowerHome' };

/**
 * Measures memory after each of three rounds of levels. After the second round all content has been loaded, so memory
 * shouldn't grow any more.
 */
export async function measureMemory(): Promise<void> {
  for (const mode of Object.keys(SCREENS) as ModeName[]) {
    const game = await openForMeasuring(PLAIN_CODE);
    try {
      const { page } = game;
      const player = await openSavedGame(game, {});
      const session = await page.context().newCDPSession(page);
      if (mode !== 'home') await player.press(MODE_LEVELS[mode].start);
      await player.until(mode === 'home' ? isReady : isRunning);
      for (const round of [1, 2, 3]) {
        for (let level = 1; level <= LEVELS; level++) await playLevel(page, player, mode, level);
        await report(page, session, `${mode}, ${round * LEVELS} levels`);
      }
      if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
    } finally {
      await game.close();
    }
  }
}

/** Builds a level as after a win and plays its first seconds. */
async function playLevel(page: Page, player: Player, mode: ModeName, level: number): Promise<void> {
  const { key, start } = MODE_LEVELS[mode];
  // Makes the random numbers, and so the opponents, the same in every round. Other opponents would make the object
  // pools grow.
  await page.evaluate(`Math.random = (${randomFrom})(${level})`);
  await page.evaluate(
    ([key, screen, level]) => {
      const { mode } = Game.MyS3D;
      W.Cache.set(key, level);
      // Closes every open screen: after a lost level that is the result screen, not the mode's own.
      for (const open of [...UI.root.children]) open.dispose();
      FGUI.open(`res/atlas/fgui_main/${screen}/Main`, mode, mode!.gameReset);
    },
    [key, SCREENS[mode], level] as const,
  );
  await player.wait(100);
  await player.until(isReady);
  await player.press(start);
  await player.touch('touchStart', 180, 480);
  await player.touch('touchMove', 181, 480);
  await player.wait(3000);
  await player.touch('touchEnd');
  // Draws some frames before memory is measured: some clean-up happens only then, and objects that were drawn before
  // their first use are removed one per frame.
  await page.evaluate(showFrames, 10);
}

async function report(page: Page, session: CDPSession, when: string): Promise<void> {
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const [nodes, timers] = await page.evaluate(() => [Space3D.nodeCount.active, Engine.clock.pending]);
  console.log(
    `${when.padEnd(22)}${(usedSize / 2 ** 20).toFixed(2)} MB of script memory, ${nodes} nodes, ${timers} timers`,
  );
}
