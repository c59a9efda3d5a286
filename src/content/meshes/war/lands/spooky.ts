/*
 * Builds a haunted garden whose glowing parts are kept apart from the rest. `Land` and a second
 * `Scenery` write to the same mesh under different slots, so that the lights can have their own
 * material. Lanterns use both: the pole and roof go to `land`, the glowing ball to `lights`. The
 * helpers for trees and pumpkins need only `land`.
 */
import type { Triple } from '../../../../scene3d';
import { ball, lathe, tube } from '../../../kit/shapes/primitives';
import type { PieceMesh } from '../../piece-mesh';
import { Scenery } from '../../scenery';
import { type GroundColors, HOME, Land, type Outline } from './land';

const NIGHT: GroundColors = { top: 'violet', shore: 'dusk' };

const ISLES: Outline[] = [
  { x: 15, z: 48, width: 8, length: 6 },
  { x: -14, z: 62, width: 10, length: 8 },
];

/** A haunted garden in a friendly style. Material slots: scenery, lights. */
export function spooky(mesh: PieceMesh): void {
  const land = new Land(mesh, 0).islands(NIGHT, HOME, ...ISLES).entrance('ink', 'dusk', 'gold');
  // The number must match the position of the lights' material in the list of slots.
  const lights = new Scenery(mesh, 1);
  for (const [x, z, size] of [
    [12.6, 5, 1.3],
    [13.4, 14.6, 1.6],
    [-12.8, 8, 1.5],
    [-13, 18, 1.3],
    [-6.4, 23.4, 1.6],
    [7, 23, 1.4],
  ])
    bareTree(land, x, z, size);
  for (const [x, z] of [
    [10.8, 2.4],
    [10.8, 10],
    [10.8, 18.6],
    [-10.8, 4.6],
    [-10.8, 13],
    [-10.8, 20.4],
    [0, 21.8],
  ])
    land.lantern(x, z, 2, lights);
  for (const [x, z, size] of [
    [12, 8.4, 0.8],
    [-12.4, 12, 0.9],
    [3.4, 22.6, 0.9],
    [-3, 22.4, 0.7],
    [4.6, -1.6, 0.5],
    [-5, -1.2, 0.6],
  ])
    pumpkin(land, x, z, size);
  for (const [x, z, size] of [
    [15, 10, 1.8],
    [-15.4, 14, 1.6],
    [0, 27, 2],
    [10, 27, 1.5],
    [-9, -2, 1.2],
    [9, -2.4, 1.3],
  ])
    land.patch(x, z, size, 'dusk');
  bareTree(land, 13, 48, 2.6);
  pumpkin(land, 17.5, 47, 2);
  land.tower(-14, 62, 8, 'dusk', 2.4).tower(-18, 63, 5, 'violet', 1.6);
  // A lit window: z 59.6 is the tower's z of 62 minus 2.4, the last number given to that tower. It
  // is on the side that faces the rooms, and must move with the tower.
  lights.block([1, 1.5, 0.3], 'gold', [-14, 5.6, 59.6], 0.1);
  land.hill(14, 104, 14, 'dusk').hill(-30, 110, 17, 'violet');
}

/**
 * `branch` scales both points and radii by `size` and then shifts them to x and z. There is one
 * radius per point, and the final 0 makes the end a tip. At size 2.6 the trunk reaches a height of
 * about 7.5.
 */
function bareTree(land: Land, x: number, z: number, size: number): void {
  const branch = (points: Triple[], radii: number[]) =>
    land.part(
      tube(
        points.map(([a, b, c]): Triple => [x + a * size, b * size, z + c * size]),
        radii.map((r) => r * size),
        6,
      ),
      'ink',
    );
  branch(
    [
      [0, -0.1, 0],
      [0.1, 1, 0],
      [-0.15, 1.9, 0.1],
      [0.1, 2.9, 0],
    ],
    [0.28, 0.2, 0.15, 0],
  );
  // Starts inside the trunk, which passes x 0.07 at this height, so the joint is hidden.
  branch(
    [
      [0.05, 1.1, 0],
      [0.7, 1.7, 0],
      [0.9, 2.4, 0.1],
    ],
    [0.15, 0.11, 0],
  );
  branch(
    [
      [-0.1, 1.6, 0],
      [-0.8, 2.1, 0],
      [-1, 2.8, -0.1],
    ],
    [0.14, 0.1, 0],
  );
}

function pumpkin(land: Land, x: number, z: number, size: number): void {
  // Six balls stand on a circle of radius 0.3. Neighbours are only 0.3 apart but have a radius of
  // 0.36, so they merge into a ribbed body, 0.66 times `size` in radius.
  for (let i = 0; i < 6; i++) {
    const angle = (i / 6) * Math.PI * 2;
    const at: Triple = [x + Math.sin(angle) * 0.3 * size, 0.42 * size, z + Math.cos(angle) * 0.3 * size];
    land.part(ball([0.36, 0.46, 0.36], 7, 5), 'clay', { at, scale: size });
  }
  // The stalk starts at 0.8, below the balls' top at 0.88, so it doesn't float above them.
  land.part(
    lathe(
      [
        [0.1, 0],
        [0.06, 0.3],
        [0, 0.3],
      ],
      6,
    ),
    'pine',
    { at: [x, 0.8 * size, z], scale: size },
  );
}
