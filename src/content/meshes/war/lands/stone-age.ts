/*
 * Builds a red canyon landscape with rocks, dolmens, ribs and cacti around the rooms, two isles
 * with larger rocks, and a volcano on the horizon. Local helpers shape each kind of object and add
 * it to the shared `Land`. The rocks near the rooms and those on the isles come from the same
 * helper and differ only in height and width.
 */
import type { Triple } from '../../../../scene3d';
import { ball, lathe, softBox, tube } from '../../../kit/shapes/primitives';
import type { PieceMesh } from '../../piece-mesh';
import { type GroundColors, HOME, Land, type Outline } from './land';

const CANYON: GroundColors = { top: 'clay', shore: 'rust' };

const ISLES: Outline[] = [
  { x: 16, z: 56, width: 9, length: 7 },
  { x: -15, z: 68, width: 11, length: 8 },
];

/** Red rocks with dolmens and the ribs of a huge animal. */
export function stoneAge(mesh: PieceMesh): void {
  const land = new Land(mesh, 0).islands(CANYON, HOME, ...ISLES).entrance('rust', 'leaf', 'gold');
  for (const [x, z, height] of [
    [17.6, 6, 3.6],
    [17.8, 19, 4.4],
    [-17.6, 12, 4],
    [-17, 26, 3.4],
    [-8, 33, 4.2],
    [9, 32.8, 3.8],
  ])
    mesa(land, x, z, height, 1.3);
  for (const [x, z] of [
    [16.8, 12.5],
    [-17, 5],
    [0.5, 32.6],
  ])
    dolmen(land, x, z);
  ribs(land, 17, 26);
  ribs(land, -17, 19);
  for (const [x, z, size] of [
    [11.6, 7, 1.3],
    [12, 15, 1.6],
    [11, 22, 1.2],
    [2, 28.2, 1.5],
    [-8, 28.4, 1.2],
    [6, -2, 1.3],
    [-7, -1.6, 1.1],
  ])
    land.patch(x, z, size, 'rust');
  for (const [x, z] of [
    [16, 9],
    [-16.2, 15.6],
    [4.6, 33],
  ])
    cactus(land, x, z);
  mesa(land, 14, 56, 9, 3);
  mesa(land, 20, 58, 6, 2.2);
  // The feet of these two rocks have radii of 4.4 and 2.86, and their centres are 7.28 apart. They
  // almost touch, so a larger width would make them overlap.
  mesa(land, -17, 69, 13, 4);
  mesa(land, -10, 67, 7, 2.6);
  volcano(land, 5, 112);
}

/**
 * Stacks three tiers, each a third of the height. A rock of 3.6 has tiers at 0, 1.2 and 2.4. Each
 * tier starts slightly narrower than the top of the one below, which leaves a small ledge, and is
 * turned by another 20 degrees so that the corners don't line up.
 */
function mesa(land: Land, x: number, z: number, height: number, width: number): void {
  for (let i = 0; i < 3; i++) {
    const rock = lathe(
      [
        [width * (1.1 - i * 0.14), 0],
        [width * (1 - i * 0.16), height / 3],
        [0, height / 3],
      ],
      8,
    );
    land.part(
      rock,
      i % 2 ? 'clay' : 'rust',
      { at: [x, (i * height) / 3, z], turn: [0, x * 30 + i * 20, 0] },
      20,
    );
  }
}

function dolmen(land: Land, x: number, z: number): void {
  for (const side of [-1, 1]) land.block([0.8, 2.6, 0.8], 'slate', [x + side * 1.1, 1.2, z], 0.16, side * 8);
  // The slab's underside is at about 2.45 and the stones reach about 2.5, so they overlap and no
  // gap shows despite the tilt.
  land.part(softBox([3.6, 0.7, 1.2], 0.2), 'stone', { at: [x, 2.8, z], turn: [0, 6, 3] });
}

function ribs(land: Land, x: number, z: number): void {
  for (let i = 0; i < 4; i++) {
    // Subtracting 1.5 centres the four pairs on z: they stand at -1.35, -0.45, 0.45 and 1.35 from
    // it.
    const at = z + (i - 1.5) * 0.9;
    for (const side of [-1, 1]) {
      // Each rib bulges to 1.1 from the middle and bends back to 0.25, so the tips of a pair don't
      // meet. The list of radii below needs one entry per point.
      const bone: Triple[] = [
        [x + side * 0.1, 0.1, at],
        [x + side * 1.1, 0.9, at],
        [x + side * 0.9, 1.9, at],
        [x + side * 0.25, 2.4, at],
      ];
      land.part(tube(bone, [0.16, 0.15, 0.12, 0.06], 6), 'white');
    }
  }
}

/**
 * The body reaches from -0.2 to 2.4, so the flower is centred on its top. The arm only just
 * touches the body: at x + 0.5 it would sink in, at x + 0.6 it would float.
 */
function cactus(land: Land, x: number, z: number): void {
  land.part(ball([0.36, 1.3, 0.36], 8, 6), 'leaf', { at: [x, 1.1, z] });
  land.part(ball([0.2, 0.6, 0.2], 7, 5), 'leaf', { at: [x + 0.55, 1.3, z] });
  land.part(ball([0.14, 0.12, 0.14], 6, 3), 'rose', { at: [x, 2.4, z] });
}

function volcano(land: Land, x: number, z: number): void {
  land.part(
    lathe(
      [
        [19, -3],
        [12, 6],
        [5.4, 15],
        [4.4, 15.4],
        [0, 14],
      ],
      12,
    ),
    'rust',
    { at: [x, 0, z] },
    30,
  );
  // The red cap covers the crater. Its edge at radius 5.6 is at 14.6, just under the slope's
  // surface there, so no gap shows. Both shapes have 12 sides, which keeps their corners aligned.
  land.part(
    lathe(
      [
        [5.6, 14.6],
        [4.8, 15.7],
        [0, 15.2],
      ],
      12,
    ),
    'red',
    { at: [x, 0, z] },
  );
}
