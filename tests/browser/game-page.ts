import { execFileSync } from 'node:child_process';
import type { Server } from 'node:http';
import { type Browser, chromium, type Page } from 'playwright-core';
import { pageFolder } from '../../tools/build';
import { servePage } from '../../tools/page-server';

const phone = { width: 360, height: 640 };
const drawByProcessor = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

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
    page.on('pageerror', (error) => this.errors.push(error.stack ?? String(error)));
  }

  static async open(size = phone): Promise<GamePage> {
    const { server, address } = await servePage(pageFolder);
    const browser = await chromium.launch({ executablePath: findChromium(), args: drawByProcessor });
    const context = await browser.newContext({ viewport: size, hasTouch: true, deviceScaleFactor: 1 });
    return new GamePage(await context.newPage(), browser, server, address);
  }

  async close(): Promise<void> {
    await this.browser.close();
    this.server.close();
  }
}

function findChromium(): string {
  for (const name of [process.env.CHROMIUM, 'chromium', 'chromium-browser', 'google-chrome']) {
    if (!name) continue;
    try {
      return execFileSync('sh', ['-c', 'command -v "$1"', 'sh', name], { encoding: 'utf8' }).trim();
    } catch {
      // Not on this machine under that name.
    }
  }
  throw new Error('No Chromium found: install one, or name its program in the setting CHROMIUM.');
}
