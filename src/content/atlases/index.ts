import type { AtlasIndex } from '../../display';
import type { ContentGroup } from '../kit/content-group';
import { drawnPng } from '../pictures/painting/drawn';
import { CONTENT_ROOT } from '../registry';
import { slab, slabColors } from '../screens/art/slabs';
import { diamond } from '../screens/art/treasure';
import { ATLASES, type AtlasRow } from './frames';
import { currencyBanner, resourceBillboard } from './prefabs';
import { makeAtlas } from './sheet';

const atlasFolder = `${CONTENT_ROOT}atlas/`;
const pathOf = ({ name, folder = atlasFolder }: AtlasRow): string => folder + name;

/** Names of the pictures in each atlas file. Part of the boot data. */
export const atlasIndex: AtlasIndex = Object.fromEntries(
  ATLASES.map((row) => [`${pathOf(row)}.atlas`, [`${row.name}/`, Object.keys(row.frames).sort()]]),
);

/** Pictures that the prefabs load as single files. */
const PICTURES = {
  'home/jibk.png': drawnPng(slab(slabColors.blue, 120, 41, 18), 120),
  'home/zuanshi.png': drawnPng(diamond, 64),
  'img/billboard/yxz_k1.png': drawnPng(slab(slabColors.grey, 109, 76, 20), 109),
  'img/billboard/RockResourceUI.png': drawnPng(diamond, 64),
};

/** Escapes all characters beyond ASCII: packed atlas files are read as one byte per character. */
const inAscii = (json: string): string =>
  json.replace(/[^ -~]/g, (char) => `\\u${char.charCodeAt(0).toString(16).padStart(4, '0')}`);

export const group: ContentGroup = {
  start: false,
  async build(output) {
    for (const row of ATLASES) {
      const { file, sheet } = await makeAtlas(row);
      output.write(`${pathOf(row)}.atlas`, inAscii(JSON.stringify(file)));
      output.write(`${pathOf(row)}.png`, sheet);
    }
    for (const [path, draw] of Object.entries(PICTURES)) output.write(path, await draw());
    output.json(`${atlasFolder}prefabs/banner_gold.prefab`, currencyBanner);
    output.json(`${atlasFolder}prefabs/billboard.prefab`, resourceBillboard);
  },
};
