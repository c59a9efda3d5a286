import { atlasIndex } from '../atlases';
import type { ContentGroup } from '../kit/content-group';
import { designTables, metaTables } from '../tables';
import { bootSection } from './boot-section';
import { shaderVariants } from './shader-variants';

/** What the game reads before anything else, and its design tables. */
export const group: ContentGroup = {
  start: true,
  uses: [
    'content/atlases',
    'content/registry',
    'content/tables',
    'content/materials',
    'content/soldiers/look',
    'scene3d/render',
  ],
  build(output) {
    const tables = metaTables();
    const data = { boot: bootSection(tables.name), il5: tables, psh6: shaderVariants(), fc7: atlasIndex };
    output.write('data/boot-data.js', `window.MediaMetaMap = ${JSON.stringify(data)};\n`);
    output.json('data/design_tables.json', designTables());
  },
};
