import { readFileSync, writeFileSync } from 'node:fs';
import type { ContentGroup } from '../kit/content-group';
import { coin, diamond } from './art/treasure';
import { laterPackages, packages, startPackages } from './packages';
import { drawPicture } from './packing/atlas';
import { BINDER_FILE, binderSource } from './packing/binder-source';
import { writePackages } from './packing/package-builder';

/** The file format's sources outside of this folder. */
const uses = ['ui/package-file.ts', 'ui/package-codec.ts', 'fgui/channel-pages.ts'];

export const group: ContentGroup = {
  start: true,
  uses,
  async build(output) {
    const binders = binderSource(packages);
    // The same text written again would be one more change for who watches the sources.
    if (binders !== readFileSync(BINDER_FILE, 'utf8')) writeFileSync(BINDER_FILE, binders);
    // They fly over the screens, outside of all packages.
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
