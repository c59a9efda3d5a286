/*
 * Builds green islands in the sea and decorates them from lists of positions. The ground is added
 * first, then plants and patches around the rooms, then the isles, the castle and the hills. Only
 * the castle is placed relative to a centre; the other positions must be changed by hand if an
 * isle moves.
 */
import type { PieceMesh } from '../../piece-mesh';
import { type GroundColors, HOME, Land, type Outline } from './land';

const MEADOW: GroundColors = { top: 'grass', shore: 'sand' };

const ISLES: Outline[] = [
  { x: 17, z: 52, width: 9, length: 7 },
  { x: -19, z: 58, width: 10, length: 8 },
  { x: 1, z: 84, width: 17, length: 11 },
];

/** Green islands, with a castle on the farthest one. */
export function fantasy(mesh: PieceMesh): void {
  const land = new Land(mesh, 0).islands(MEADOW, HOME, ...ISLES).entrance('wood', 'leaf', 'rose');
  // Kinds swap sides at z 14: pines stand on the right beyond it and on the left before it. So
  // [18, 12.5] is a leafy tree and [-17.2, 7] a pine.
  for (const [x, z, size] of [
    [17.4, 4, 1.5],
    [18, 12.5, 1.8],
    [16.8, 21, 1.5],
    [17.6, 29, 1.9],
    [-17.2, 7, 1.7],
    [-18, 15, 1.5],
    [-17, 24, 1.9],
    [-10, 33, 1.7],
    [2, 33, 1.5],
    [11, 32.6, 1.9],
  ])
    land.tree(x, z, size, x > 0 === z > 14 ? 'pine' : 'leaf');
  for (const [x, z] of [
    [16, 8],
    [16.6, 25],
    [-16, 11],
    [-16.4, 20],
    [-4, 32.4],
    [6.6, 33],
  ])
    land.bush(x, z, 0.9);
  // Without `as const`, the rows would mix numbers and strings in one type, and x wouldn't pass as
  // a number.
  for (const [x, z, color] of [
    [11.5, 6, 'rose'],
    [12.4, 13, 'gold'],
    [11.2, 20, 'white'],
    [5, 28, 'rose'],
    [-6, 28.4, 'gold'],
    [4.4, -1.2, 'rose'],
    [-4.6, -0.6, 'gold'],
    [7.6, -3, 'white'],
    [-8, -2.6, 'rose'],
  ] as const)
    land.flowers(x, z, color);
  for (const [x, z, size] of [
    [11.8, 9.5, 1.4],
    [10.8, 17, 1.1],
    [-1, 28, 1.5],
    [-11, -1.5, 1.2],
    [10.5, -2, 1.3],
  ])
    land.patch(x, z, size, 'leaf');
  land.tree(14, 50, 2.6).tree(20, 53, 3, 'pine').tree(17, 56, 2.2).rock(11, 53, 1.6);
  land.pine(-16, 56, 3).pine(-21, 55, 3.6).pine(-20, 61, 3).pine(-13.5, 59, 2.4);
  // The centre must match the last entry of `ISLES`.
  castle(land, 1, 84);
  land.hill(-34, 108, 15, 'pine').hill(30, 112, 18, 'leaf');
}

function castle(land: Land, x: number, z: number): void {
  land
    .tower(x - 6, z - 1, 6, 'blue', 1.9)
    .tower(x + 6, z - 1, 6, 'blue', 1.9)
    .tower(x, z + 3, 11, 'red', 2.6);
  // The wall is 12 long, so it ends at the centres of the two front towers. The gate's front is
  // 0.2 ahead of the wall, or the stone would cover it.
  land.block([12, 4.4, 2], 'stone', [x, 2, z], 0.2).block([3, 3.4, 2.2], 'bark', [x, 1.5, z - 0.1], 0.3);
  land.tree(x - 11, z - 3, 3).tree(x + 11, z - 2, 3.2, 'pine');
}
