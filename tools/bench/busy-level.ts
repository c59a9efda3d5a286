import type { Page } from 'playwright-core';
import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import { Phase } from '../../src/game/modes/phase';
import { DOCKS, FINGER, HomePlayer } from '../play/home-player';
import { openSavedGame } from '../play/saved-game';
import { openForMeasuring, warmUp } from './measured-page';
import { WatchedFrames } from './watched-frames';

const LEVEL = 20;
const CROWD = 60;
/** Distances from the start at which frames are measured. */
const PLACES = [15, 50, 85, 120, 155, 185];

/**
 * Measures the frames of the fullest level, with a crowd that never shrinks: the run, the merge board and the battle.
 */
export async function measureBusyLevel(): Promise<void> {
  const game = await openForMeasuring();
  try {
    const { page } = game;
    const player = (await openSavedGame(game, RECORD)).as(HomePlayer);
    await player.press('btn_start');
    await keepCrowdFull(page);
    await warmUp(page);
    const run = new WatchedFrames(`home ${LEVEL}, run`);
    for (const place of PLACES) {
      await walkTo(player, place);
      await run.watch(page);
      await player.touch('touchEnd');
    }
    await player.run([[0, 0.03]]);
    run.report();
    await player.until(({ phase }) => phase !== Phase.Running);
    const merge = new WatchedFrames(`home ${LEVEL}, board`);
    await merge.watch(page);
    merge.report();
    await player.press('btn_start2');
    const battle = new WatchedFrames(`home ${LEVEL}, battle`);
    for (let i = 0; i < 3; i++) {
      await player.wait(700);
      await battle.watch(page);
    }
    battle.report();
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
  } finally {
    await game.close();
  }
}

/** Saved values of a player at this level, with a full merge board. */
const RECORD = {
  grade: LEVEL,
  cell_date: JSON.stringify(
    Array.from({ length: DOCKS }, (_, i) => ({ index: i, rid: (i % 2 === 0 ? 1001 : 2001) + (i % 4) })),
  ),
};

/** Replaces soldiers that die during the run. */
async function keepCrowdFull(page: Page): Promise<void> {
  await page.evaluate((crowd) => {
    const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
    Engine.clock.every(100, home, () => {
      if (!home.role_sc?.isRun()) return;
      for (let missing = crowd - home.role_sc.getCellNum(); missing > 0; missing--) home.addModel();
    });
  }, CROWD);
}

/**
 * Leads the crowd along the middle of the track until it is `place` away from the start. The finger stays down. If a
 * pickup opens the upgrade offer on the way, the offer is closed.
 */
async function walkTo(player: HomePlayer, place: number): Promise<void> {
  await player.touch('touchStart', FINGER.x, FINGER.y);
  await player.touch('touchMove', FINGER.x + 1, FINGER.y);
  const sight = await player.until(
    ({ way, screens, phase }) => way >= place || screens.length > 1 || phase !== Phase.Running,
  );
  if (sight.phase !== Phase.Running)
    throw new Error(`The run ended before the distance ${place}: ${JSON.stringify(sight)}`);
  if (sight.screens.length === 1) return;
  await player.touch('touchEnd');
  await player.refuseOffer();
  await walkTo(player, place);
}
