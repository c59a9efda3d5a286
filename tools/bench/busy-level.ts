import type { Page } from 'playwright-core';
import type { HomeSceneUI } from '../../src/game/modes/home/scene/home-scene-ui';
import type { GamePage } from '../play/game-page';
import { FINGER, HomePlayer } from '../play/home-player';
import { frameTimes, timeAt } from './frame-times';
import { openForMeasuring, showFrames } from './measured-page';

declare const Engine: typeof import('../../src/engine');
declare const Display: typeof import('../../src/display');
declare const W: typeof import('../../src/framework');
declare const playFrames: (count: number) => void;

const LEVEL = 20;
const CROWD = 60;
const DOCKS = 15;
/** How much slower a phone is than this machine. */
const SLOWER = 4;
/** Distances from the start at which the run is watched. */
const PLACES = [15, 50, 85, 120, 155, 185];
const FRAMES = 40;
const WARMING = 300;

/** The fullest level with everybody alive: crowd, board, enemies, effects and screens. */
export async function measureBusyLevel(): Promise<void> {
  const game = await openForMeasuring();
  try {
    const { page } = game;
    await openBusyLevel(game);
    const player = await HomePlayer.start(page);
    await player.until(({ phase, screens }) => phase === 1 && screens.length === 1);
    await player.press('btn_start');
    await keepCrowdFull(page);
    // The browser makes the script faster as it runs: a player has come through a level or more by now.
    await page.evaluate(showFrames, WARMING);
    const run: Figures = { times: [], draws: [] };
    for (const place of PLACES) {
      await walkTo(player, place);
      await watch(page, run);
      await player.touch('touchEnd');
    }
    await player.run([[0, 0.03]]);
    report('run', run);
    await player.until(({ phase }) => phase !== 2);
    const merge: Figures = { times: [], draws: [] };
    await watch(page, merge);
    report('board', merge);
    await player.press('btn_start2');
    const battle: Figures = { times: [], draws: [] };
    for (let i = 0; i < 3; i++) {
      await player.wait(700);
      await watch(page, battle);
    }
    report('battle', battle);
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
  } finally {
    await game.close();
  }
}

interface Figures {
  times: number[];
  draws: number[];
}

function report(name: string, { times, draws }: Figures): void {
  times.sort((a, b) => a - b);
  const [median, late] = [0.5, 0.95].map((share) => timeAt(share, times).toFixed(1).padStart(5));
  console.log(
    `level ${LEVEL}, ${name.padEnd(7)} ${median} ms a frame (of 8), 95 % below ${late} ms (of 14), ` +
      `${Math.max(...draws)} draw calls (of 80)`,
  );
}

/** A player's record that has come so far, with a full board. */
async function openBusyLevel({ page, address }: GamePage): Promise<void> {
  await page.goto(address);
  const player = await HomePlayer.start(page);
  await player.until(({ phase, screens }) => phase === 1 && screens.length === 1);
  await page.evaluate(
    ([level, docks]) => {
      const board = Array.from({ length: docks }, (_, i) => ({
        index: i,
        rid: (i % 2 === 0 ? 1001 : 2001) + (i % 4),
      }));
      W.Cache.set('cell_date', JSON.stringify(board));
      W.Cache.set('grade', level);
      W.ICache.saveData();
      playFrames(2);
    },
    [LEVEL, DOCKS],
  );
  await page.reload();
}

/** Whoever falls on the way is replaced. */
async function keepCrowdFull(page: Page): Promise<void> {
  await page.evaluate((crowd) => {
    const home = Display.Scene2D.living.find(({ url }) => url === 'HomeScene.scene') as HomeSceneUI;
    Engine.clock.every(100, home, () => {
      if (!home.role_sc?.isRun()) return;
      for (let missing = crowd - home.role_sc.getCellNum(); missing > 0; missing--) home.addModel();
    });
  }, CROWD);
}

/** Along the middle of the track, with the finger left on the screen; the pickup's offer is refused. */
async function walkTo(player: HomePlayer, place: number): Promise<void> {
  await player.touch('touchStart', FINGER.x, FINGER.y);
  await player.touch('touchMove', FINGER.x + 1, FINGER.y);
  const sight = await player.until(
    ({ way, screens, phase }) => way >= place || screens.length > 1 || phase !== 2,
  );
  if (sight.phase !== 2) throw new Error(`The run ends before ${place}: ${JSON.stringify(sight)}`);
  if (sight.screens.length === 1) return;
  await player.touch('touchEnd');
  await player.press('btn_close');
  await walkTo(player, place);
}

/** Shows some frames on the slowed processor. */
async function watch(page: Page, { times, draws }: Figures): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await page.evaluate(showFrames, 5);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  times.push(
    ...(await frameTimes(page, async () => {
      draws.push(...(await page.evaluate(showFrames, FRAMES)));
    })),
  );
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await session.detach();
}
