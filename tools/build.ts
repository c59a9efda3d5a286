import { cpSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { START_PACK } from '../src/content/boot-data/boot-section';
import { contentFolder } from '../src/content/kit/content-group';
import { bundleBoot, bundleScript } from './bundle';
import { buildContent } from './content';
import { packageNames } from './packaged-names';
import type { Published } from './script-borders';
import { scripts } from './scripts';

/** As `npm run dev` works: it keeps a page of its own beside the built one. */
export const isWatching = process.argv.includes('--watch');

/** The folder that a phone app packs: complete, and working from any address. */
export const pageFolder = process.env.PAGE_FOLDER ?? (isWatching ? 'build/dev' : 'build/page');

/** `readable`: with whole names and source maps, for developers. */
export async function buildPage(readable = false): Promise<void> {
  // Packaged names change with every build: none of an earlier one may stay.
  for (const old of ['js', 'res', 'names.map'])
    rmSync(`${pageFolder}/${old}`, { recursive: true, force: true });
  mkdirSync(pageFolder, { recursive: true });
  // Writes what the screens' parts are called, too: the game's script is made from it.
  await buildContent();
  copyContent();
  await buildScripts(readable);
  cpSync('licenses', `${pageFolder}/licenses`, { recursive: true });
}

/** With the start page that loads them. */
export async function buildScripts(readable: boolean): Promise<void> {
  const page = readFileSync('src/boot/index.html', 'utf8');
  writeFileSync(`${pageFolder}/index.html`, page.replace('%START_PACK%', START_PACK));
  const published: Published = { names: new Map(), packages: new Map() };
  for (const script of scripts) await bundleScript(script, pageFolder, published, readable);
  await bundleBoot(pageFolder, readable);
}

export function copyContent(page = pageFolder): void {
  cpSync(contentFolder, page, { recursive: true });
}

if (process.argv[1]?.endsWith('build.ts')) {
  await buildPage();
  // `npm run build -- my` builds for the app whose platform object has that name.
  packageNames(pageFolder, process.argv[2] === 'my');
}
