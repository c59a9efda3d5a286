import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import { openForMeasuring, SLOWER } from './measured-page';

/** Measures the seconds until a player can start: at this machine's speed, and at that of a slow phone. */
export async function measureStart(): Promise<void> {
  await measureOpening('ready page', 1, 3);
  await measureOpening('ready page, slowed', SLOWER, 5);
}

async function measureOpening(name: string, rate: number, wanted: number): Promise<void> {
  const game = await openForMeasuring();
  try {
    const session = await game.page.context().newCDPSession(game.page);
    await session.send('Emulation.setCPUThrottlingRate', { rate });
    const begun = Date.now();
    await game.page.goto(game.address);
    await game.page.waitForFunction(isReady, undefined, { timeout: 60_000 });
    const seconds = ((Date.now() - begun) / 1000).toFixed(1);
    console.log(`${name.padEnd(21)} ${seconds} s after opening the page (target ${wanted})`);
  } finally {
    await game.close();
  }
}

/** Runs in the page: is the first level built and not covered by another screen? */
export function isReady(): boolean {
  if (!('UI' in window) || UI.root.children.length !== 1) return false;
  const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI | undefined;
  return home?.screen?.tag.index === 1;
}
