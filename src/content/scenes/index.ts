import type { ContentGroup } from '../kit/content-group';
import { writeTree } from '../kit/tree';
import { resourcePath } from '../registry';
import { sceneTree } from './scene-tree';
import { STAGES } from './stages';

/** The empty stages of the three modes: cameras, light, sky and collision layers. */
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
