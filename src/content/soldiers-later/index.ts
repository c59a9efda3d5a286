import type { ContentGroup } from '../kit/content-group';
import { SOLDIER_MODELS } from '../soldiers/models';
import { writeSoldier } from '../soldiers/write-soldier';

/** Soldiers that the game loads only when needed, not at the start. */
export const group: ContentGroup = {
  start: false,
  uses: ['scene3d/files'],
  async build(output) {
    for (const model of SOLDIER_MODELS) if (model.group !== 3) await writeSoldier(model, output);
  },
};
