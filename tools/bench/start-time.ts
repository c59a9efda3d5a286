import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import { openForMeasuring, SLOWER } from './measured-page';

/** Seconds until a player can start, on this machine and on a slow phone. */
export async function measureStart(): Promise<void> {
  await measureOpening('ready page', 1, 3);
  await measureOpening('the same, slowed', SLOWER, 5);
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
    console.log(`${name.padEnd(21)} ${seconds} s (of ${wanted}) after opening it`);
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
