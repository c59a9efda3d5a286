import { writeFileSync } from 'node:fs';
import type { ContentGroup } from '../kit/content-group';
import { BINDER_FILE, binderSource } from './build/binder-source';
import { buildPackage } from './build/package-builder';
import { packages } from './packages';

export const group: ContentGroup = {
  start: true,
  uses: ['ui/package-file.ts', 'ui/package-codec.ts', 'fgui/channel-pages.ts'],
  async build(output) {
    writeFileSync(BINDER_FILE, binderSource(packages));
    for (const table of packages)
      output.write(`${table.folder}/${table.name}.bin`, await buildPackage(table));
  },
};
