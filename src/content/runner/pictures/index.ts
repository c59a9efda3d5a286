import { jpg } from '../../kit/picture';
import { resourceFile } from '../../materials/paths';
import { seeThroughPicture } from '../../pictures/painting/encode';
import { drawMist } from './mist-picture';
import * as palettes from './palettes';
import { drawRoad } from './road-picture';

/** Functions that draw textures as SVG, by file name. Their layout must match the texture coordinates of the meshes. */
const PICTURES: Record<string, () => string> = {
  'road4.jpg': drawRoad,
  'prop.jpg': () => palettes.PROP_COLORS.draw(),
  'BandUpdate_01.jpg': () => palettes.WORLD_COLORS.draw(),
  'Road.jpg': () => palettes.PAVING_COLORS.draw(),
  'M_StageAcc_D.jpg': () => palettes.TRIM_COLORS.draw(),
  'M_Acc01_D.jpg': () => palettes.CRYSTAL_COLORS.draw(),
  'M_Acc02_D.jpg': () => palettes.BALLOON_COLORS.draw(),
  'M_Floor_D.jpg': () => palettes.CLOUD_FLOOR_COLORS.draw(),
  'map5_2.png': drawMist,
};

export async function* pictureFiles(): AsyncGenerator<[path: string, content: Uint8Array]> {
  for (const [name, draw] of Object.entries(PICTURES)) {
    const encode = name.endsWith('.png') ? seeThroughPicture : jpg;
    yield [resourceFile(`runner/${name}`, 'pictures'), await encode(draw())];
  }
}
