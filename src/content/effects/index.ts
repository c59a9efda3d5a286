import type { ContentGroup } from '../kit/content-group';
import { writeTree } from '../kit/tree';
import { RESOURCE_FILES, resourcePath } from '../registry';
import { cylinder } from './cylinder';
import { board } from './designs/board';
import { bursts } from './designs/bursts';
import { explosions } from './designs/explosions';
import { fire } from './designs/fire';
import { strikes } from './designs/strikes';
import { track } from './designs/track';
import { wins } from './designs/win';
import { cylinderFile, partNode } from './part';

const designs = new Map(
  [fire, bursts, explosions, strikes, board, track, wins].flat().map((part) => [part.name, part]),
);

export const group: ContentGroup = {
  start: true,
  uses: ['scene3d/files'],
  build(output) {
    output.write(cylinderFile, cylinder());
    for (const [id, , file] of RESOURCE_FILES) {
      if (!file.startsWith('effects/')) continue;
      const path = resourcePath(id);
      const name = file.slice('effects/'.length, -'.lh'.length);
      writeTree(output, path, partNode(path, designs.get(name)!));
    }
  },
};
