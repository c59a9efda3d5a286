import { cpSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { START_PACK } from '../src/content/boot-data/boot-section';
import { contentFolder } from '../src/content/kit/content-group';
import { bundleBoot, bundleScript } from './bundle';
import { buildContent } from './content';
import { packageNames } from './packaged-names';
import type { Published } from './script-borders';
import { scripts } from './scripts';

/** True under `npm run dev`, which builds a page of its own next to the normal one. */
export const isWatching = process.argv.includes('--watch');

/** Folder of the built page. It is complete and works from any address, so phone apps can include it as it is. */
export const pageFolder = process.env.PAGE_FOLDER ?? (isWatching ? 'build/dev' : 'build/page');

/** Builds the whole page. `readable` keeps full names and adds source maps, for developers. */
export async function buildPage(readable = false): Promise<void> {
  // Packaged file names change with every build, so those of earlier builds must be deleted.
  for (const old of ['js', 'res', 'names.map'])
    rmSync(`${pageFolder}/${old}`, { recursive: true, force: true });
  mkdirSync(pageFolder, { recursive: true });
  // Must come before the scripts: it writes the names of the screens' parts, which the game's script imports.
  await buildContent();
  copyContent();
  await buildScripts(readable);
  cpSync('licenses', `${pageFolder}/licenses`, { recursive: true });
}

/** Builds the scripts and the start page that loads them. */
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
  // `npm run build -- my` builds for the app whose platform object is called "my".
  packageNames(pageFolder, process.argv[2] === 'my');
}
