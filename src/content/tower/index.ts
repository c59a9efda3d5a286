import type { ContentGroup } from '../kit/content-group';
import { PieceFile } from '../kit/piece-file';
import { writeTree } from '../kit/tree';
import { levelTree } from './levels/level-tree';
import { LEVELS } from './levels/levels';
import { PIECES } from './pieces';

const FIRST_LEVEL = 60001;

/** The towers' levels and what stands in them. */
export const group: ContentGroup = {
  start: false,
  uses: [
    'content/effects/part.ts',
    'content/materials',
    'content/meshes',
    'content/pictures/palettes.ts',
    'content/registry',
    'scene3d/files',
  ],
  build(output) {
    for (const [id, build] of Object.entries(PIECES)) {
      const file = new PieceFile(Number(id));
      writeTree(output, file.path, build(file));
    }
    LEVELS.forEach((row, i) => {
      const file = new PieceFile(FIRST_LEVEL + i);
      writeTree(output, file.path, levelTree(file, i + 1, row));
    });
  },
};
