import type { ContentGroup } from '../kit/content-group';
import { TOWER_SIGNS, WAR_SIGNS } from '../pictures/digits';
import { TOWER_PLAIN, WAR_PLAIN } from '../pictures/plain';
import { writePictures } from '../pictures/write-pictures';

/** What the grid of rooms and the towers show; loaded with those modes. */
export const group: ContentGroup = {
  start: false,
  uses: ['content/pictures', 'content/registry', 'content/materials/paths.ts'],
  build: (output) => writePictures(output, [...WAR_SIGNS, ...TOWER_SIGNS, ...WAR_PLAIN, ...TOWER_PLAIN]),
};
