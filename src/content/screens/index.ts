import { writeFileSync } from 'node:fs';
import type { ContentGroup } from '../kit/content-group';
import { coin, diamond } from './art/treasure';
import { drawPicture } from './build/atlas';
import { BINDER_FILE, binderSource } from './build/binder-source';
import { buildPackage } from './build/package-builder';
import { packages } from './packages';

export const group: ContentGroup = {
  start: true,
  uses: ['ui/package-file.ts', 'ui/package-codec.ts', 'fgui/channel-pages.ts'],
  async build(output) {
    writeFileSync(BINDER_FILE, binderSource(packages));
    // They fly over the screens, outside of all packages.
    output.write('loading/gold_1.png', await drawPicture(coin, 55, 51));
    output.write('loading/diamond_1.png', await drawPicture(diamond, 55, 51));
    for (const table of packages)
      output.write(`${table.folder}/${table.name}.bin`, await buildPackage(table));
  },
};
