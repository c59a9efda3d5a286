import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { BrowserContext } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { START_VALUES } from '../../src/content/tables/start-values';
import { levelReward } from '../../src/game/modes/result/level-reward';
import { pageFolder } from '../../tools/build';
import { servePage } from '../../tools/page-server';
import { openProfile } from '../../tools/play/browser';
import { HomePlayer } from '../../tools/play/home-player';
import { isReady } from '../../tools/play/player';

/** Milliseconds after which a browser first writes its key-value store to disk. It does so again a minute later. */
const FIRST_WRITE = 6000;

/** Kills all processes of the browser, as a phone does, so that it can't store anything more. */
async function kill(browser: BrowserContext): Promise<void> {
  const session = await browser.browser()!.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  const ended = browser.waitForEvent('close');
  // Reversed, as the first one is the main process, whose end would also end the others.
  for (const { id } of processInfo.reverse()) process.kill(id, 'SIGKILL');
  await ended;
}

test('progress is kept when the phone kills the app, even for a new player', async () => {
  const profile = mkdtempSync(join(tmpdir(), 'killed-app-'));
  onTestFinished(() => rmSync(profile, { recursive: true }));
  const { server, address } = await servePage(pageFolder);
  onTestFinished(() => void server.close());
  const start = async () => {
    const browser = await openProfile(profile, { width: 360, height: 640 });
    onTestFinished(() => browser.close());
    const [page] = browser.pages();
    await page.goto(address);
    return HomePlayer.start(page);
  };

  const won = { level: 1, gold: START_VALUES.gold };
  for (const stay of [0, FIRST_WRITE]) {
    const player = await start();
    expect(await player.until(isReady)).toMatchObject(won);
    await player.page.waitForTimeout(stay);
    await player.page.evaluate(() => Game.HomeUI.instance!.openWinUI());
    await player.until(({ screens }) => screens.includes('ui://ResultWin/Main'));
    await player.press('btn_get');
    won.gold += levelReward('home', won.level, true);
    won.level += 1;
    expect(await player.until(isReady)).toMatchObject(won);
    await kill(player.page.context());
  }
  const player = await start();
  expect(await player.until(isReady)).toMatchObject(won);
});
