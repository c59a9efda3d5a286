import type { ContentGroup } from '../kit/content-group';
import { SOLDIER_MODELS } from './models';
import { writeLitSpheres, writeSoldier } from './write-soldier';

export const group: ContentGroup = {
  start: true,
  uses: ['scene3d/files'],
  async build(output) {
    await writeLitSpheres(output);
    for (const model of SOLDIER_MODELS) if (model.group === 3) await writeSoldier(model, output);
  },
};
