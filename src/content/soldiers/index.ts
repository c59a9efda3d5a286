import type { ContentGroup } from '../kit/content-group';
import { SOLDIER_MODELS } from './models';
import { writeSoldier } from './write-soldier';

export const group: ContentGroup = {
  start: true,
  uses: ['content/registry', 'scene3d/files'],
  build(output) {
    for (const model of SOLDIER_MODELS) if (model.group === 3) writeSoldier(model, output);
  },
};
