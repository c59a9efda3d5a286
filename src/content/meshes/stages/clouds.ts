import type { Triple } from '../../../scene3d';
import { lathe, softBox } from '../../kit/shapes/primitives';
import { placed, type Shape } from '../../kit/shapes/shape';
import * as palettes from '../../runner/pictures/palettes';
import type { PieceMesh } from '../piece-mesh';
import { Scenery } from '../scenery';
import { EDGE, END, GROUND, SIDES, START, slab, tileGround } from './ground';

/** Finish area on an island in the clouds. Material slots: rock, trim, crystals, balloons, floor, mist. */
export function skyStage(mesh: PieceMesh): void {
  const rock = new Scenery(mesh, 0);
  rock.part(island(), 'bark', { at: [0, -0.4, (START + END) / 2], scale: [1, 1, 1.25] }, 30);
  for (const side of SIDES) {
    rock.tree(side * 8.4, 21.6, 1.2, 'rose').tree(side * 8.7, 1.6, 0.8, 'rose');
    rock.bush(side * 8.6, 12, 0.5, 'leaf').bush(side * 8.4, 17, 0.6, 'leaf');
    rock.tower(side * 5.4, END + 0.4, 3.4, 'blue', 1.1);
  }
  const trim = new Scenery(mesh, 1, palettes.TRIM_COLORS);
  trim.part(slab(2 * EDGE + 0.6, START, 0.6, -0.1, 0.7), 'trim');
  for (const side of SIDES) trim.part(slab(0.5, 0.5, END, 0.12, 0.8), 'trim', { at: [side * EDGE, 0, 0] });
  trim.part(slab(2 * EDGE + 0.5, END - 0.25, END + 0.25, 0.12, 0.8), 'trim');
  const crystals = new Scenery(mesh, 2, palettes.CRYSTAL_COLORS);
  for (const side of SIDES) {
    for (const [x, z, size] of CRYSTALS) {
      const turn: Triple = [0, x * 99, side * -14];
      crystals.part(crystal(), 'crystal', { at: [side * x, -0.2, z], scale: size, turn }, 10);
    }
  }
  const balloons = new Scenery(mesh, 3, palettes.BALLOON_COLORS);
  for (const [x, y, z] of BALLOONS) balloon(balloons, x, y, z);
  const tiles = new Scenery(mesh, 4, palettes.CLOUD_FLOOR_COLORS);
  tiles.part(slab(2 * EDGE - 0.2, 0.4, END - 0.1, GROUND - 0.02), 'light');
  tileGround(tiles, 'dark');
  mesh.builder.add(mist(), { uv: onMist }, 5);
}

const CRYSTALS = [
  [9.7, 6, 1],
  [10, 6.8, 0.6],
  [9.8, 15, 1.2],
  [9.6, 16.1, 0.7],
];
const BALLOONS = [
  [12.5, 3.4, 12],
  [-12.5, 4.6, 18],
  [8, 6, 29],
];

function balloon(things: Scenery, x: number, y: number, z: number): void {
  for (let i = 0; i < 4; i++) {
    const [low, high] = [i, i + 1].map((step) => (step / 4 - 0.5) * Math.PI);
    const band = lathe(
      [low, (low + high) / 2, high].map((angle, at) => [
        (i === 0 && at === 0) || (i === 3 && at === 2) ? 0 : Math.cos(angle) * 1.4,
        Math.sin(angle) * 1.6,
      ]),
      12,
    );
    things.part(band, i % 2 ? 'white' : 'red', { at: [x, y, z] });
  }
  things.part(softBox([0.7, 0.5, 0.7], 0.1), 'basket', { at: [x, y - 2.4, z] });
}

/** Rock that carries the finish area: wide at the top, pointed at the bottom. */
const island = (): Shape =>
  lathe(
    [
      [0, -9],
      [2.4, -7],
      [4.4, -4.6],
      [8.2, -2.4],
      [10.6, -0.7],
      [10.4, 0],
      [0, 0],
    ],
    16,
  );

const crystal = (): Shape =>
  lathe(
    [
      [0.3, 0],
      [0.5, 1.1],
      [0, 2.1],
    ],
    5,
  );

/** Ring of mist around the island: z of its centre, radii, and repeats of the texture. */
const MIST = { z: 11, inner: 11, outer: 26, repeats: 5 };

const mist = (): Shape =>
  placed(
    lathe(
      [
        [MIST.outer, 0],
        [MIST.inner, 0.3],
      ],
      24,
    ),
    { at: [0, -1.6, MIST.z] },
  );

/** Texture coordinates of the mist. The texture runs around the ring; its seam is below the track. */
function onMist([x, , z]: Triple): [number, number] {
  const distance = Math.hypot(x, z - MIST.z);
  const around = Math.atan2(x, z - MIST.z) / (2 * Math.PI);
  return [around * MIST.repeats, (MIST.outer - distance) / (MIST.outer - MIST.inner)];
}
