import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import { openForMeasuring } from './measured-page';

/** Seconds until a player can start. */
export async function measureStart(): Promise<void> {
  const game = await openForMeasuring();
  try {
    const begun = Date.now();
    await game.page.goto(game.address);
    await game.page.waitForFunction(isReady, undefined, { timeout: 60_000 });
    console.log(
      `ready page            ${((Date.now() - begun) / 1000).toFixed(1)} s (of 3) after opening it`,
    );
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
