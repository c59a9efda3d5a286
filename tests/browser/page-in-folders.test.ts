import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import type { Server } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { copyContent, pageFolder } from '../../tools/build';
import { packageNames } from '../../tools/packaged-names';
import { servePage } from '../../tools/page-server';
import { GamePage } from '../../tools/play/game-page';
import { isReady, isRunning, Player } from '../../tools/play/player';

const folder = mkdtempSync(join(tmpdir(), 'page-'));
let game: GamePage;
let server: Server;
let address: string;

/** Packages the built page as `npm run build -- my` does. */
beforeAll(async () => {
  cpSync(pageFolder, folder, { recursive: true, filter: (path) => path !== join(pageFolder, 'res') });
  copyContent(folder);
  packageNames(folder, true);
  ({ server, address } = await servePage(folder));
  game = await GamePage.open();
});
afterAll(async () => {
  await game.close();
  server.close();
  rmSync(folder, { recursive: true });
});

test('a page packaged for the app "my" works there beyond the first level', async () => {
  const { page } = game;
  const missing: string[] = [];
  page.on('response', (response) => {
    if (response.status() === 404) missing.push(response.url().slice(address.length));
  });
  await page.addInitScript(() => {
    Object.assign(window, { my: { getSystemInfoSync: () => ({ platform: 'Android' }) } });
  });
  await page.goto(address);
  const player = await Player.start(page);
  await player.until(isReady);
  for (const [button, screen] of [
    ['btn_handbook', 'ui://Card/Main'],
    ['btn_turn', 'ui://Turntable/Main'],
  ]) {
    await player.press(button);
    await player.until(({ screens }) => screens.includes(screen));
    await player.wait(800);
    await player.press('btn_close');
    await player.until(isReady);
  }
  await player.press('btn_game1');
  await player.until(isRunning);
  // Back to the Home mode, as if a level had been won there.
  await page.evaluate(() => W.ICache.setGrade(2));
  await player.press('btn_return');
  await player.until(isReady);
  await player.press('btn_start');
  expect((await player.until(isRunning)).screens).toEqual(['ui://Home/Main']);
  // The only missing file is optional: few phone apps provide it.
  expect([missing, game.errors]).toEqual([['json/loader_core.json'], []]);
});
