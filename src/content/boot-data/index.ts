import { atlasIndex } from '../atlases';
import type { ContentGroup } from '../kit/content-group';
import { designTables, metaTables } from '../tables';
import { BOOT_SCRIPT, bootScript } from './boot-script';
import { bootSection } from './boot-section';
import { shaderVariants } from './shader-variants';

/** Writes the boot data, which the game reads before anything else, and the design tables. */
export const group: ContentGroup = {
  start: true,
  uses: ['scene3d/files', 'scene3d/render', 'framework/materials', 'framework/shaders'],
  last: true,
  build(output) {
    const tables = metaTables();
    const ls3 = {
      type: 'Scene',
      props: { width: 640, height: 1138 },
      compId: 2,
      loadList: [],
      loadList3D: [],
    };
    const data = {
      boot: bootSection(tables.name),
      ls3,
      il5: tables,
      psh6: shaderVariants(),
      fc7: atlasIndex,
    };
    output.write(BOOT_SCRIPT, bootScript(data));
    output.json('data/design_tables.json', designTables());
    output.json('registry.json', data.boot);
  },
};
