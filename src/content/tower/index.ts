import { encodePoses } from '../../scene3d';
import type { ContentGroup } from '../kit/content-group';
import { PieceFile } from '../kit/piece-file';
import { writeTree } from '../kit/tree';
import { meshFiles } from '../meshes';
import { FIRST_LEVEL } from '../registry';
import { levelTree } from './levels/level-tree';
import { LEVELS } from './levels/levels';
import { PIECES } from './pieces';
import { trapPoses } from './pieces/traps';
import { snapping } from './trap-motion';

/** Levels of the Tower mode, with their pieces and meshes. */
export const group: ContentGroup = {
  start: false,
  uses: ['scene3d/files', 'game/modes/tower/roles/slot-name.ts'],
  build(output) {
    for (const [path, content] of meshFiles('tower')) output.write(path, content);
    output.write(trapPoses, encodePoses(snapping));
    for (const [id, build] of Object.entries(PIECES)) {
      const file = new PieceFile(Number(id));
      writeTree(output, file.path, build(file));
    }
    LEVELS.forEach((row, i) => {
      const file = new PieceFile(FIRST_LEVEL.tower + i);
      writeTree(output, file.path, levelTree(file, i + 1, row));
    });
  },
};
