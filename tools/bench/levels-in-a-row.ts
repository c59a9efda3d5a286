import type { CDPSession, Page } from 'playwright-core';
import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import { HomePlayer } from '../play/home-player';
import { openForMeasuring, showFrames } from './measured-page';

const LEVELS = 20;

/** Time until a player can start, then what is left in memory after one level and after many. */
export async function measureStartAndMemory(): Promise<void> {
  const game = await openForMeasuring();
  try {
    const { page, address } = game;
    const begun = Date.now();
    await page.goto(address);
    await page.waitForFunction(isReady, undefined, { timeout: 60_000 });
    console.log(`ready page            ${((Date.now() - begun) / 1000).toFixed(1)} s after opening it`);

    const player = await HomePlayer.start(page);
    const session = await page.context().newCDPSession(page);
    await playLevel(page, player, 1);
    await report(page, session, 'after 1 level');
    // The second round finds all content loaded: what it adds is left behind by the levels themselves.
    for (const round of [1, 2]) {
      for (let level = 1; level <= LEVELS; level++) await playLevel(page, player, level);
      await report(page, session, `after ${round * LEVELS} levels`);
    }
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
  } finally {
    await game.close();
  }
}

/** In the page: the first level stands and nothing covers it. */
export function isReady(): boolean {
  if (!('UI' in window) || UI.root.children.length !== 1) return false;
  const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI | undefined;
  return home?.screen?.tag.index === 1;
}

/** Builds the level as after a win, and lets the crowd run into it. */
async function playLevel(page: Page, player: HomePlayer, level: number): Promise<void> {
  await page.evaluate((level) => {
    const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
    W.Cache.set('grade', level);
    // A crowd that was lost has put a result in the place of the mode's screen.
    for (const screen of [...UI.root.children]) screen.dispose();
    FGUI.open('res/atlas/fgui_main/Home/Main', home, home.gameReset);
  }, level);
  await player.wait(100);
  await player.until(({ phase, crowd }) => phase === 1 && crowd === 1);
  await player.press('btn_start');
  await player.touch('touchStart', 180, 480);
  await player.touch('touchMove', 181, 480);
  await player.wait(3000);
  await player.touch('touchEnd');
  // What lies on the stage is tidied up as it is drawn.
  await page.evaluate(showFrames, 3);
}

async function report(page: Page, session: CDPSession, when: string): Promise<void> {
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const [nodes, timers] = await page.evaluate(() => [Space3D.nodeCount.active, Engine.clock.pending]);
  console.log(
    `${when.padEnd(22)}${(usedSize / 2 ** 20).toFixed(1)} MB of script memory, ${nodes} nodes, ${timers} timers`,
  );
}
