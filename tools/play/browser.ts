import { execFileSync } from 'node:child_process';
import { type Browser, type BrowserContext, chromium } from 'playwright-core';

const drawByProcessor = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

/** Opens a headless browser that draws without a GPU. */
export function openBrowser(...settings: string[]): Promise<Browser> {
  return chromium.launch({ executablePath: findChromium(), args: [...drawByProcessor, ...settings] });
}

/** Opens a headless browser with a profile folder. What pages have stored there is kept for the next browser. */
export function openProfile(
  folder: string,
  viewport: { width: number; height: number },
): Promise<BrowserContext> {
  return chromium.launchPersistentContext(folder, {
    executablePath: findChromium(),
    args: drawByProcessor,
    viewport,
    hasTouch: true,
  });
}

function findChromium(): string {
  for (const name of [process.env.CHROMIUM, 'chromium', 'chromium-browser', 'google-chrome']) {
    if (!name) continue;
    try {
      return execFileSync('sh', ['-c', 'command -v "$1"', 'sh', name], { encoding: 'utf8' }).trim();
    } catch {
      // This machine has no program of that name.
    }
  }
  throw new Error('No Chromium found: install one, or set the environment variable CHROMIUM to its program.');
}
