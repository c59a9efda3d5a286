import { ball, lathe, softBox } from '../../kit/shapes/primitives';
import { placed, type Shape } from '../../kit/shapes/shape';
import type { PieceMesh } from '../piece-mesh';
import { post, Scenery } from '../scenery';
import { EDGE, END, GROUND, SIDES, START, sheet, slab } from './ground';

/** A pier with boats and a lighthouse. */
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
  lighthouse(things, -6.4, END + 1.2);
  boat(things, 12.6, 7, 'red');
  boat(things, -12.6, 15, 'blue');
  boat(things, 4.6, END + 4, 'gold');
}

const rope = (length: number): Shape => placed(softBox([0.1, 0.1, length], 0.03), { at: [0, 0, length / 2] });

function lighthouse(things: Scenery, x: number, z: number): void {
  for (let i = 0; i < 4; i++) {
    const radius = 1.25 - i * 0.14;
    const band = lathe(
      [
        [radius, 0],
        [radius - 0.13, 1.25],
        [0, 1.25],
      ],
      12,
    );
    things.part(band, i % 2 ? 'white' : 'red', { at: [x, i * 1.25 - 0.6, z] });
  }
  things.block([1.7, 0.2, 1.7], 'ink', [x, 4.5, z], 0.06);
  things.part(ball(0.55, 10, 6), 'gold', { at: [x, 5, z] });
  things.part(
    lathe(
      [
        [0.9, 5.3],
        [0.5, 5.8],
        [0, 6.1],
      ],
      12,
    ),
    'red',
    { at: [x, 0, z] },
  );
}

function boat(things: Scenery, x: number, z: number, color: string): void {
  const hull = ball([1.05, 0.8, 2.1], 10, 6);
  const open: Shape = {
    points: hull.points.map(([px, py, pz]) => [px, Math.min(py, 0.05), pz]),
    faces: hull.faces,
  };
  things.part(open, color, { at: [x, -0.55, z] });
  things.part(softBox([1.5, 0.12, 0.5], 0.05), 'wood', { at: [x, -0.45, z - 0.5] });
  things.part(post(0.08, 2.6), 'wood', { at: [x, -0.6, z + 0.3] });
  things.flag(x, z + 0.3, 'white', 2.2);
}
