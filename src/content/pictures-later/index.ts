/*
 * Gathers the pictures and skies of two game modes into one group that isn't part of the start.
 * `PICTURES` joins the rows of other modules with two palette pictures, and `build` writes them to
 * the output it is given.
 */
import type { ContentGroup } from '../kit/content-group';
import { TOWER_SIGNS, WAR_SIGNS } from '../pictures/digits';
import { WAR_GROUNDS } from '../pictures/grounds';
import { TRAP, WOODEN_CHEST } from '../pictures/palettes';
import type { PictureRow } from '../pictures/picture-row';
import { writeSkies } from '../pictures/skies';
import { TOWER_PICTURES } from '../pictures/tower';
import { paletteRow, writePictures } from '../pictures/write-pictures';

/** Pictures of the War and Tower modes, which load after the start. */
export const PICTURES: readonly PictureRow[] = [
  ...WAR_SIGNS,
  ...TOWER_SIGNS,
  ...WAR_GROUNDS,
  ...TOWER_PICTURES,
  paletteRow('tower/Box_1.jpg', WOODEN_CHEST),
  paletteRow('tower/Prop_traps_1.jpg', TRAP),
];

export const group: ContentGroup = {
  start: false,
  // The steps run one after the other: if writing the pictures fails, the error goes to the caller
  // and no sky is written.
  async build(output) {
    await writePictures(output, PICTURES);
    await writeSkies(output, ['sea/Sky1', 'clouds/Sky3']);
  },
};
