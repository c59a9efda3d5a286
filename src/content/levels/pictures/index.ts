import { jpg, png } from '../../kit/picture';
import { resourceFile } from '../../materials/paths';
import { Palette } from '../../soldiers/look/palette';
import { PROP_COLORS, WORLD_COLORS } from './palettes';
import { drawRoad } from './road-picture';

const one = (color: string) => () => new Palette({ color }).draw();

/** Pictures whose colours the meshes look for in certain places. */
const PICTURES: Record<string, () => string> = {
  'road4.jpg': drawRoad,
  'prop.jpg': () => PROP_COLORS.draw(),
  'BandUpdate_01.jpg': () => WORLD_COLORS.draw(),
  'Road.jpg': one('#f6dfae'),
  'M_StageAcc_D.jpg': one('#f6dfae'),
  'M_Acc01_D.jpg': one('#f6dfae'),
  'M_Acc02_D.jpg': one('#f6dfae'),
  'M_Floor_D.jpg': one('#f6dfae'),
  'map5_2.png': one('#ffffff'),
};

export async function* pictureFiles(): AsyncGenerator<[path: string, content: Uint8Array]> {
  for (const [name, draw] of Object.entries(PICTURES)) {
    const encode = name.endsWith('.png') ? png : jpg;
    yield [resourceFile(`runner/${name}`, 'pictures'), await encode(draw())];
  }
}
