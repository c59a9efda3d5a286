import { readFileSync, writeFileSync } from 'node:fs';
import type { ContentGroup } from '../kit/content-group';
import { coin, diamond } from './art/treasure';
import { laterPackages, packages, startPackages } from './packages';
import { drawPicture } from './packing/atlas';
import { BINDER_FILE, binderSource } from './packing/binder-source';
import { writePackages } from './packing/package-builder';

/** Source files outside this folder that define the format of UI packages. */
const uses = ['ui/package-file.ts', 'ui/package-codec.ts', 'fgui/channel-pages.ts'];

export const group: ContentGroup = {
  start: true,
  uses,
  async build(output) {
    const binders = binderSource(packages);
    // Writes the file only if its content has changed, because file watchers react to every write.
    if (binders !== readFileSync(BINDER_FILE, 'utf8')) writeFileSync(BINDER_FILE, binders);
    // Images of the flying coins and diamonds, which don't belong to any UI package.
    output.write('loading/gold_1.png', await drawPicture(coin, 55, 51));
    output.write('loading/diamond_1.png', await drawPicture(diamond, 55, 51));
    await writePackages(startPackages, output);
  },
};

export const laterGroup: ContentGroup = {
  start: false,
  uses,
  build: (output) => writePackages(laterPackages, output),
};
