import type { ContentGroup } from '../kit/content-group';
import { writeTree } from '../kit/tree';
import { resourcePath } from '../registry';
import { sceneTree } from './scene-tree';
import { STAGES } from './stages';

/** Base scene of each of the three modes: cameras, light, sky and collision layers. The game adds the level later. */
export const group: ContentGroup = {
  start: true,
  uses: ['scene3d/files'],
  build(output) {
    for (const stage of STAGES) {
      const path = resourcePath(stage.id);
      writeTree(output, path, sceneTree(path, stage));
    }
  },
};
