import type { ContentGroup } from '../kit/content-group';
import { writeTree } from '../kit/tree';
import { material } from '../materials';
import { mesh, meshFiles } from '../meshes';
import { FIRST_LEVEL, resourcePath } from '../registry';
import { pictureFiles } from './pictures';
import { PIECES, PieceFile } from './pieces';
import { levelTree } from './tracks/level-tree';
import { TRACKS } from './tracks/tracks';

/** Levels of the runner mode, with their pieces, meshes and textures. */
export const group: ContentGroup = {
  start: true,
  uses: ['scene3d/files', 'game/modes/operation.ts'],
  async build(output) {
    for (const [path, content] of meshFiles('runner')) output.write(path, content);
    for await (const [path, content] of pictureFiles()) output.write(path, content);
    for (const [id, build] of Object.entries(PIECES)) {
      const file = new PieceFile(Number(id));
      writeTree(output, file.path, build(file));
    }
    TRACKS.forEach((row, i) => {
      const path = resourcePath(FIRST_LEVEL.runner + i);
      const road = {
        mesh: mesh(path, 'roadend-mesh'),
        surface: material(path, 'road1'),
        side: material(path, 'road1_side'),
      };
      writeTree(output, path, levelTree(i + 1, row, road));
    });
  },
};
