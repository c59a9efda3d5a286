import type { ContentGroup } from '../kit/content-group';
import { buildPackage } from './build/package-builder';
import { packages } from './packages';

export const group: ContentGroup = {
  start: true,
  uses: ['ui/package-file.ts', 'ui/package-codec.ts', 'fgui/channel-pages.ts'],
  async build(output) {
    for (const table of packages)
      output.write(`${table.folder}/${table.name}.bin`, await buildPackage(table));
  },
};
