/*
 * Builds a tournament ground on the home island and two isles farther out. One `Land` collects it
 * all: first the ground, then the stands and flags, then the distant scenery. Positions don't
 * depend on `ISLES`, so an isle that moves leaves its trees or tower behind.
 */
import type { PieceMesh } from '../../piece-mesh';
import { type GroundColors, HOME, Land, type Outline } from './land';

const FIELD: GroundColors = { top: 'sand', shore: 'clay' };

const ISLES: Outline[] = [
  { x: 16, z: 56, width: 9, length: 7 },
  { x: -16, z: 68, width: 10, length: 8 },
];

/** A tournament ground with stands and flags. */
export function arena(mesh: PieceMesh): void {
  const land = new Land(mesh, 0).islands(FIELD, HOME, ...ISLES).entrance('red', 'leaf', 'white');
  for (const side of [-1, 1]) {
    // The steps are 0.6, 1.2 and 1.8 high. As y is half the height, they all start at height 0.
    for (let step = 0; step < 3; step++) {
      const x = side * (16.2 + step * 1.1);
      land.block([1.1, 0.6 * (step + 1), 22], step % 2 ? 'red' : 'white', [x, 0.3 * (step + 1), 15], 0.1);
    }
    for (const z of [5, 11.6, 18.4, 25]) land.flag(side * 19, z, z > 6 && z < 20 ? 'blue' : 'gold', 3.6);
  }
  // Blocks 5 wide at intervals of 5.4 leave gaps of 0.4, and x + 2.7 is the middle of a gap.
  for (let i = 0; i < 6; i++) {
    const x = -13.5 + i * 5.4;
    land.block([5, 1.2, 1], i % 2 ? 'white' : 'blue', [x, 0.5, 32.4], 0.12);
    land.block([5, 2, 1], i % 2 ? 'blue' : 'white', [x, 0.9, 33.4], 0.12);
    land.flag(x + 2.7, 33.8, i % 2 ? 'red' : 'gold', 4);
  }
  for (const [x, z, size] of [
    [11.4, 6, 1.3],
    [12, 14, 1.5],
    [11.2, 22, 1.2],
    [3, 28, 1.4],
    [-8, 28.2, 1.2],
    [6, -2, 1.2],
    [-7, -1.6, 1.2],
  ])
    land.patch(x, z, size, 'wood');
  land
    .tree(13, 55, 2.6)
    .tree(19, 57, 3, 'pine')
    .tower(-16, 69, 8, 'red', 2.4)
    .tree(-11, 67, 2.8)
    .tree(-21, 67, 2.4);
  land.hill(32, 112, 17, 'leaf').hill(-20, 116, 20, 'pine', 'white').hill(6, 122, 14, 'leaf');
}
