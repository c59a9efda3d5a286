import type { ContentGroup } from '../kit/content-group';
import { PieceFile } from '../kit/piece-file';
import { writeTree } from '../kit/tree';
import { meshFiles } from '../meshes';
import { FIRST_LEVEL } from '../registry';
import { levelTree } from './level-tree';
import { LEVELS } from './levels';
import { PIECES } from './pieces';

/** Levels of the War mode, with their pieces and meshes. */
export const group: ContentGroup = {
  start: false,
  uses: ['scene3d/files'],
  build(output) {
    for (const [path, content] of meshFiles('war')) output.write(path, content);
    for (const [id, build] of Object.entries(PIECES)) {
      const file = new PieceFile(Number(id));
      writeTree(output, file.path, build(file));
    }
    Object.entries(LEVELS).forEach(([name, level], i) => {
      const file = new PieceFile(FIRST_LEVEL.war + i);
      writeTree(output, file.path, levelTree(file, name, level));
    });
  },
};
