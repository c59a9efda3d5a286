import type { Server } from 'node:http';
import type { Browser, Page } from 'playwright-core';
import { pageFolder } from '../build';
import { servePage } from '../page-server';
import { openBrowser } from './browser';

const phone = { width: 360, height: 640 };

/** The built game in a headless browser of phone size. */
export class GamePage {
  /** Errors that reached the page uncaught. */
  readonly errors: string[] = [];

  private constructor(
    readonly page: Page,
    private readonly browser: Browser,
    private readonly server: Server,
    readonly address: string,
  ) {
    // Where other work keeps the processor busy, a page that still draws may hold up the next one for half a minute.
    page.setDefaultNavigationTimeout(60_000);
    page.on('pageerror', (error) => this.errors.push(error.stack ?? String(error)));
  }

  /** `settings` are the browser's own. */
  static async open(size = phone, ...settings: string[]): Promise<GamePage> {
    const { server, address } = await servePage(pageFolder);
    const browser = await openBrowser(...settings);
    const context = await browser.newContext({ viewport: size, hasTouch: true, deviceScaleFactor: 1 });
    // What runs the tools wraps functions in a helper that the page doesn't know.
    await context.addInitScript({ content: 'globalThis.__name = (named) => named;' });
    return new GamePage(await context.newPage(), browser, server, address);
  }

  async close(): Promise<void> {
    await this.browser.close();
    this.server.close();
  }
}
