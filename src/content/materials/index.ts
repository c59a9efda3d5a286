import type { ContentGroup } from '../kit/content-group';
import { MATERIALS } from './catalog';

export { MATERIALS, material } from './catalog';

export const group: ContentGroup = {
  start: true,
  build(output) {
    for (const { path, file } of MATERIALS) output.json(path, file);
  },
};
