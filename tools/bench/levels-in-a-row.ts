import type { CDPSession, Page } from 'playwright-core';
import { randomFrom } from '../../src/content/pictures/painting/random';
import type { ModeName } from '../../src/game/modes/modes';
import { MODE_LEVELS } from '../play/mode-levels';
import { isReady, isRunning, type Player } from '../play/player';
import { openSavedGame } from '../play/saved-game';
import { openForMeasuring, showFrames } from './measured-page';

const LEVELS = 20;

/**
 * No faster code in place of the first: the browser makes that when it likes, and what it takes would hide what the
 * game keeps.
 */
const PLAIN_CODE = '--js-flags=--no-sparkplug --no-maglev --no-opt';

const SCREENS: Record<ModeName, string> = { home: 'Home', war: 'WarHome', tower: 'TowerHome' };

/** What is left in memory after many levels. After two rounds all content has been seen. */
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

/** Builds the level as after a win, and plays the first seconds of it. */
async function playLevel(page: Page, player: Player, mode: ModeName, level: number): Promise<void> {
  const { key, start } = MODE_LEVELS[mode];
  // The same opponents in each round: pools hold as many of a kind as were ever there at once.
  await page.evaluate(`Math.random = (${randomFrom})(${level})`);
  await page.evaluate(
    ([key, screen, level]) => {
      const { mode } = Game.MyS3D;
      W.Cache.set(key, level);
      // A crowd that was lost has put a result in the place of the mode's screen.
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
  // What lies on the stage is tidied up as it is drawn, and what is drawn ahead goes one by one.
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
