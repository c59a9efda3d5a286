import { execFileSync } from 'node:child_process';
import { type Browser, chromium } from 'playwright-core';

const drawByProcessor = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

/** A headless browser that draws without a graphics chip. */
export function openBrowser(...settings: string[]): Promise<Browser> {
  return chromium.launch({ executablePath: findChromium(), args: [...drawByProcessor, ...settings] });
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
