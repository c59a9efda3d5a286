import { encodePoses } from '../../scene3d';
import type { ContentGroup } from '../kit/content-group';
import { PieceFile } from '../kit/piece-file';
import { writeTree } from '../kit/tree';
import { meshFiles } from '../meshes';
import { levelTree } from './levels/level-tree';
import { LEVELS } from './levels/levels';
import { PIECES } from './pieces';
import { trapPoses } from './pieces/traps';
import { snapping } from './trap-motion';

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
    'content/runner/pictures/palettes.ts',
    'content/soldiers/look',
    'content/soldiers/parts/figure.ts',
    'scene3d/files',
  ],
  build(output) {
    for (const [path, content] of meshFiles('tower')) output.write(path, content);
    output.write(trapPoses, encodePoses(snapping));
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
