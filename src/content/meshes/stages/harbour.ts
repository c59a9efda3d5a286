import { ball, softBox } from '../../kit/shapes/primitives';
import { placed, type Shape } from '../../kit/shapes/shape';
import type { PieceMesh } from '../piece-mesh';
import { post, Scenery } from '../scenery';
import { hull, lighthouse } from '../seaside';
import { EDGE, END, GROUND, SIDES, START, sheet, slab } from './ground';

/** Finish area on a pier with boats and a lighthouse. */
export function harbourStage(mesh: PieceMesh): void {
  const things = new Scenery(mesh, 0);
  things.part(slab(2 * EDGE, START, 0.6, -0.1), 'wood');
  things.part(slab(2 * EDGE - 0.4, 0.4, END, GROUND - 0.01, 0.5), 'sand');
  for (let i = 0; i < 12; i++) {
    things.part(sheet(2 * EDGE - 3.6, 0.94), 'sand', { at: [0, GROUND + 0.005, 1 + i * 1.9] });
  }
  // Planks along the edges.
  for (const side of SIDES) {
    for (let i = 0; i < 12; i++) {
      const z = 1.3 + i * 1.9;
      things.block([2.1, 0.4, 1.8], i % 2 ? 'wood' : 'sand', [side * (EDGE - 0.7), GROUND - 0.14, z], 0.06);
    }
    for (let i = 0; i < 7; i++) {
      const z = 1 + i * 3.7;
      things.part(post(0.26, 2), i % 2 ? 'white' : 'red', { at: [side * EDGE, -1.1, z] });
      things.part(ball([0.32, 0.22, 0.32], 8, 4), 'gold', { at: [side * EDGE, 0.95, z] });
      if (i < 6) things.part(rope(3.7), 'white', { at: [side * EDGE, 0.62, z] });
    }
    things
      .barrel(side * 8.3, 11.4)
      .crate(side * 8.2, 12.7)
      .crate(side * 8.4, 20.6, 1.1, -20);
    things.flag(side * (EDGE - 0.5), END - 0.4, side > 0 ? 'red' : 'gold', 3.4);
  }
  lighthouse(things, [-6.4, -0.6, END + 1.2], 4, 1.25);
  boat(things, 12.6, 7, 'red');
  boat(things, -12.6, 15, 'blue');
  boat(things, 4.6, END + 4, 'gold');
}

const rope = (length: number): Shape => placed(softBox([0.1, 0.1, length], 0.03), { at: [0, 0, length / 2] });

function boat(things: Scenery, x: number, z: number, color: string): void {
  things.part(hull(2.1), color, { at: [x, -0.55, z] });
  things.part(softBox([1.5, 0.12, 0.5], 0.05), 'wood', { at: [x, -0.45, z - 0.5] });
  things.part(post(0.08, 2.6), 'wood', { at: [x, -0.6, z + 0.3] });
  things.flag(x, z + 0.3, 'white', 2.2);
}
