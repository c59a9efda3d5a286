import type { ContentGroup } from '../kit/content-group';
import { TRACK_SIGNS } from './digits';
import { TRACK_GROUNDS } from './grounds';
import { ROYAL_CHEST } from './palettes';
import { PARTICLE_PICTURES } from './particles';
import type { PictureRow } from './picture-row';
import { TRACK_BOARDS } from './signs';
import { writeSkies } from './skies';
import { paletteRow, writePictures } from './write-pictures';

/** Pictures of the track and the effects. Those whose layout must match a mesh are in src/content/runner/pictures. */
export const PICTURES: readonly PictureRow[] = [
  ...TRACK_SIGNS,
  ...TRACK_BOARDS,
  ...TRACK_GROUNDS,
  ...PARTICLE_PICTURES,
  paletteRow('runner/Box_3.jpg', ROYAL_CHEST),
];

export const group: ContentGroup = {
  start: true,
  async build(output) {
    await writePictures(output, PICTURES);
    await writeSkies(output, ['sunny/sky']);
  },
};
