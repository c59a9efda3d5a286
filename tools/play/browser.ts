import { execFileSync } from 'node:child_process';
import { type Browser, type BrowserContext, chromium } from 'playwright-core';

const drawByProcessor = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

/** A headless browser that draws without a graphics chip. */
export function openBrowser(...settings: string[]): Promise<Browser> {
  return chromium.launch({ executablePath: findChromium(), args: [...drawByProcessor, ...settings] });
}

/** The same with a profile of its own, in which the next one finds what a page has stored. */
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
      // Not on this machine under that name.
    }
  }
  throw new Error('No Chromium found: install one, or name its program in the setting CHROMIUM.');
}
