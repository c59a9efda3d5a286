import { PAVING_COLORS } from '../../runner/pictures/palettes';
import type { PieceMesh } from '../piece-mesh';
import { Scenery } from '../scenery';
import { EDGE, END, floor, SIDES, tileGround } from './ground';

/** Finish area in a castle court. Material slots: ground, scenery, paving. */
export function castleStage(mesh: PieceMesh): void {
  floor(new Scenery(mesh, 0), 'sand', 'sand');
  const things = new Scenery(mesh, 1);
  for (const side of SIDES) {
    things.battlement(side * (EDGE - 0.1), 1.2, END - 1, 0.75);
    things.tower(side * EDGE, 0.4, 1.5, 'blue', 0.8);
    things.tower(side * (EDGE - 0.6), END - 0.2, 4.2, 'red', 1.5);
    things.tower(side * 3.1, END + 0.6, 3.6, 'red', 1.05);
    things.flag(side * (EDGE - 0.1), 8, side > 0 ? 'gold' : 'blue');
    things.flag(side * (EDGE - 0.1), 15.5, 'red');
    things
      .tree(side * 11.4, 5, 1.5)
      .tree(side * 12.2, 12.5, 1.8, 'pine')
      .tree(side * 11.2, 19, 1.5);
    things
      .bush(side * 10.6, 2, 0.8)
      .bush(side * 10.7, 15.4, 0.9)
      .rock(side * 10.8, 9, 0.8);
    things.block([3.6, 3.4, 0.9], 'stone', [side * 5.9, 1.2, END + 0.5], 0.1);
    for (let i = 0; i < 3; i++) {
      things.block([0.7, 0.5, 0.95], 'stone', [side * (4.8 + i * 1.15), 3.05, END + 0.5], 0.08);
    }
  }
  // Gate house.
  things.block([5, 3.2, 0.8], 'slate', [0, 1.1, END + 0.8], 0.1);
  things.block([2.4, 2.5, 0.4], 'bark', [0, 0.9, END + 0.35], 0.3);
  things.block([5.2, 0.5, 1], 'stone', [0, 2.9, END + 0.8], 0.1);
  tileGround(new Scenery(mesh, 2, PAVING_COLORS), 'light');
}
