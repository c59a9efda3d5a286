import type { Server } from 'node:http';
import type { Browser, Page } from 'playwright-core';
import { pageFolder } from '../build';
import { servePage } from '../page-server';
import { openBrowser } from './browser';

const phone = { width: 360, height: 640 };

/** The built game in a headless browser of phone size. */
export class GamePage {
  /** Uncaught errors of the page. */
  readonly errors: string[] = [];

  private constructor(
    readonly page: Page,
    private readonly browser: Browser,
    private readonly server: Server,
    readonly address: string,
  ) {
    // Longer than the default: on a busy machine, a page that is still drawing can delay the next one by half a minute.
    page.setDefaultNavigationTimeout(60_000);
    page.on('pageerror', (error) => this.errors.push(error.stack ?? String(error)));
  }

  /** Opens the game. `settings` are command line arguments of the browser. */
  static async open(size = phone, ...settings: string[]): Promise<GamePage> {
    const { server, address } = await servePage(pageFolder);
    const browser = await openBrowser(...settings);
    const context = await browser.newContext({ viewport: size, hasTouch: true, deviceScaleFactor: 1 });
    // Adds a helper to the page that it doesn't have: the tools' compiler puts calls of `__name` into functions that
    // are sent there.
    await context.addInitScript({ content: 'globalThis.__name = (named) => named;' });
    return new GamePage(await context.newPage(), browser, server, address);
  }

  async close(): Promise<void> {
    await this.browser.close();
    this.server.close();
  }
}
