import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { decompress } from 'lz4js';
import { afterEach, expect, test } from 'vitest';
import { START_PACK } from '../../src/content/boot-data/boot-section';
import { Phase } from '../../src/game/modes/phase';
import { MATERIALS as TOWER_MATERIALS } from '../../src/game/modes/tower/scene/tower-content';
import { MATERIALS as WAR_MATERIALS } from '../../src/game/modes/war/scene/war-content';
import type { Material } from '../../src/scene3d';
import { pageFolder } from '../../tools/build';
import { GamePage } from '../../tools/play/game-page';
import { HomePlayer } from '../../tools/play/home-player';
import { isReady, isRunning, Player } from '../../tools/play/player';
import { openReadyGame } from './ready-game';

let game: GamePage;
afterEach(() => game.close());

/** Name under which the page requests a content file. */
function packaged(file: string): string {
  const bytes = decompress(new Uint8Array(readFileSync(join(pageFolder, 'names.map'))));
  const names = Object.entries(JSON.parse(new TextDecoder().decode(bytes)) as Record<string, string>);
  return names.find(([path]) => path.endsWith(file))?.[1] ?? file;
}

async function openGame(lost: (file: string, before: number) => boolean, files: string[]) {
  game = await GamePage.open();
  for (const file of files) {
    let requests = 0;
    await game.page.route(`**/${packaged(file)}`, (route) =>
      lost(file, requests++) ? route.abort() : route.continue(),
    );
  }
  await game.page.goto(game.address);
}

/** Runs in the page: is the first level built? */
const hasStarted = () => 'Game' in window && !window.startDone;

test('the first level starts although the first request of some files fails', async () => {
  // The start pack fails each time: it contains most of the other files, which would otherwise not be requested.
  const files = [START_PACK, 'names.map', 'fgui_main/Font.bin', 'fgui_main/Icon.bin', 'fgui_main/Home.bin'];
  await openGame((file, before) => file === START_PACK || before === 0, files);
  const player = await HomePlayer.start(game.page);
  await player.until(isReady);
  expect([game.errors, await game.page.locator('#start-error').count()]).toEqual([[], 0]);
});

test.each(['game.otf', 'sh.bin', 'Loading.bin'])(
  '5 s offline from the request of "%s" on spoil neither the first level nor the other modes',
  async (first) => {
    game = await GamePage.open();
    let left = 0;
    await game.page.route('**/*', (route) => {
      if (!left && route.request().url().endsWith(first)) left = Date.now();
      return left && Date.now() - left < 5000 ? route.abort() : route.continue();
    });
    await game.page.goto(game.address);
    await game.page.waitForFunction(hasStarted, undefined, { timeout: 60_000 });
    const player = await Player.start(game.page);
    await player.until(isReady);
    const looks = await game.page.evaluate(() => [
      [...document.fonts].map(({ family }) => family),
      (Engine.loader.get('res/start/soldiers/materials/Player_1.lmat') as Material | null)?.shaderName,
    ]);
    expect(looks).toEqual([['Game'], 'ToonLite1']);
    await player.press('btn_game1');
    await player.until(isRunning);
    expect(game.errors).toEqual([]);
  },
);

test('the start pack is requested again if the first request gets no answer', async () => {
  game = await GamePage.open();
  await game.page.clock.install();
  let requests = 0;
  // The first request is never answered.
  await game.page.route(`**/${START_PACK}`, (route) => {
    if (requests++ > 0) return route.continue();
  });
  await game.page.goto(game.address, { waitUntil: 'commit' });
  await game.page.waitForFunction(() => 'Engine' in window && Engine.clock.frame > 10);
  await game.page.clock.fastForward(10_000);
  await game.page.waitForFunction(hasStarted, undefined, { timeout: 60_000 });
  expect([requests, game.errors, await game.page.locator('#start-error').count()]).toEqual([2, [], 0]);
});

test("the player sees an error if the first level can't be loaded", async () => {
  await openGame(() => true, [START_PACK, 'level_1.lh']);
  await game.page.locator('#start-error').waitFor({ timeout: 90_000 });
});

test("offline, the run goes on without the pickup's offer, and a won level waits for its result screen", async () => {
  let line = false;
  await openGame(() => !line, ['fgui/UpGrade.bin', 'fgui/ResultWin.bin']);
  const player = await HomePlayer.start(game.page);
  await player.until(isReady);
  await player.press('btn_start');
  // Leads through the better gates, and to the pickup in the middle.
  await player.run([
    [0, -2.5],
    [50, -0.8],
    [75, 2.5],
    [115, 2.5],
    [145, 0],
  ]);
  await player.wait(1500);
  await player.press('btn_start2');
  expect((await player.look()).phase).toBe(Phase.Attack);
  await player.wait(30_000);
  // Until the result can be loaded, the screen of the won level stays open.
  expect(await player.look()).toMatchObject({ phase: Phase.Attack, level: 2 });
  line = true;
  await player.until(({ screens }) => screens.includes('ui://ResultWin/Main'));
  expect([(await player.look()).level, game.errors]).toEqual([2, []]);
});

test("the Tower mode starts with one press if the offer of a skin can't be loaded", async () => {
  await openGame(() => true, ['fgui/Try.bin']);
  await game.page.goto(`${game.address}?shell=1&switches={"MainSwitch":2}`);
  const player = await Player.start(game.page);
  await player.until(isReady);
  await game.page.evaluate(() => {
    Object.assign(Game.SwitchM0, { start_try_grade: 0, start_try_grade_level: 1 });
  });
  await player.press('btn_tower');
  await player.until(isRunning);
  expect(game.errors).toEqual([]);
});

/** After each `STEP` milliseconds of game time, requests get `ANSWER` milliseconds of real time to fail. */
const STEP = 100;
const ANSWER = 30;

const modes = {
  btn_game1: ['GameScene.scene', WAR_MATERIALS],
  btn_tower: ['TowerScene.scene', TOWER_MATERIALS],
} as const;

test.each([
  ['btn_game1', 2000],
  ['btn_game1', 6000],
  ['btn_tower', 2000],
  ['btn_tower', 6000],
] as const)(
  '%s pressed while offline for %d ms opens the mode afterwards, with all materials',
  async (button, ms) => {
    const ready = await openReadyGame();
    game = ready.game;
    const player = ready.player.as(Player);
    let line = false;
    await game.page.route('**/*', (route) => (line ? route.continue() : route.abort()));
    await player.press(button);
    for (let passed = 0; passed < ms; passed += STEP) {
      await player.wait(STEP);
      await game.page.waitForTimeout(ANSWER);
    }
    line = true;
    await player.until(isRunning);
    const [scene, materials] = modes[button];
    const seen = await game.page.evaluate(
      (ids) => [Game.MyS3D.mode?.url, ids.filter((id) => !W.LM.SP(id))],
      materials,
    );
    expect([seen, game.errors]).toEqual([[scene, []], []]);
  },
);
