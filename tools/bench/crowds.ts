import { writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { build } from 'vite';
import { buildContent } from '../content';
import { servePage } from '../page-server';
import { openBrowser } from '../play/browser';
import { STEPS } from './crowd/crowd';
import type { CrowdName } from './crowd/page';
import { frameTimes, timeAt } from './frame-times';
import { prepareForMeasuring } from './measured-page';

const folder = 'build/bench';
/** Sizes of the crowd, each with the frame time that our renderer may take, as a fraction of plain three.js. */
const CROWDS = { 60: 0.25, 130: 0.125 };
/** Frames before measuring, in which both renderers warm up. */
const WARMING = 20;
const FRAMES = 40;

/** Compares the frame times of a running crowd in our renderer and in plain three.js, in the same page. */
export async function compareCrowds(): Promise<void> {
  await buildContent();
  await buildCrowdPage();
  const { server, address } = await servePage('build');
  const browser = await openBrowser();
  try {
    const page = await browser.newPage();
    await prepareForMeasuring(page);
    const failure = new Promise<never>((_done, fail) => page.once('pageerror', fail));
    for (const [soldiers, wanted] of Object.entries(CROWDS)) {
      await page.goto(`${address}bench/`);
      await Promise.race([failure, page.evaluate((size) => window.makeCrowds(size), Number(soldiers))]);
      const ours = await measure(page, 'ours');
      const plain = await measure(page, 'plain');
      console.log(
        `${soldiers.padStart(3)} soldiers   ${ours.time.toFixed(2)} ms per frame in ${ours.drawCalls} draw calls, ` +
          `ordinary skinned meshes ${plain.time.toFixed(2)} ms in ${plain.drawCalls}: ` +
          `a ratio of ${(ours.time / plain.time).toFixed(2)} (target ${wanted})`,
      );
    }
  } finally {
    await browser.close();
    server.close();
  }
}

async function measure(page: Page, name: CrowdName): Promise<{ time: number; drawCalls: number }> {
  const run = (frames: number) =>
    page.evaluate(([name, frames]) => window.runCrowd(name, frames), [name, frames] as const);
  const drawCalls = await run(WARMING);
  const times = await frameTimes(page, () => run(FRAMES));
  return { time: timeAt(0.5, times) / STEPS, drawCalls };
}

async function buildCrowdPage(): Promise<void> {
  await build({
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    build: {
      outDir: folder,
      lib: {
        entry: 'tools/bench/crowd/page.ts',
        formats: ['iife'],
        name: 'Bench',
        fileName: () => 'crowd.js',
      },
    },
  });
  writeFileSync(`${folder}/index.html`, '<!doctype html><body><script src="crowd.js"></script></body>');
}
