/*
 * Builds a castle court on a floating island, with three floating gardens beyond it. After the
 * ground come the two mirrored sides, the gate wall at the far end, and then towers and trees at
 * fixed positions on the gardens.
 */
import type { PieceMesh } from '../../piece-mesh';
import { type GroundColors, HOME, Land, type Outline } from './land';

const COURT: GroundColors = { top: 'marble', shore: 'slate' };
const GARDEN: GroundColors = { top: 'grass', shore: 'marble' };

const ISLES: Outline[] = [
  { x: 17, z: 56, width: 8, length: 6 },
  { x: -16, z: 64, width: 9, length: 7 },
  { x: 3, z: 88, width: 15, length: 10 },
];

/** Floating islands with the court of a castle. */
export function kingdom(mesh: PieceMesh): void {
  // `floating` takes one pair of colours per call, so the court and the gardens need separate
  // calls. The rock hangs deeper under larger islands: to about -17.2 under `HOME`, but to -8.2
  // under the first garden.
  const land = new Land(mesh, 0)
    .floating(COURT, 'slate', HOME)
    .floating(GARDEN, 'slate', ...ISLES)
    .entrance('slate', 'pine', 'gold');
  for (const side of [-1, 1]) {
    const x = side * 18;
    land.battlement(x, 2, 30, 1.5);
    land.tower(x, 1.6, 2.6, 'red', 1.5).tower(x, 31, 4.4, 'blue', 1.9);
    for (const z of [9, 16, 23]) land.flag(x, z, z === 16 ? 'gold' : 'red', 4);
    land
      .bush(side * 16, 6, 0.8)
      .bush(side * 16, 20, 0.8)
      .bush(side * 16, 13, 0.8);
    land.block([9, 2.2, 0.8], 'stone', [side * 12.4, 0.8, 33], 0.1);
  }
  // The middle wall ends at x 4.7 and the side walls begin at 7.9. The towers at 6 stand in these
  // gaps.
  land.tower(6, 33.4, 5.4, 'red', 1.7).tower(-6, 33.4, 5.4, 'red', 1.7);
  land.block([9.4, 4, 1.2], 'stone', [0, 1.8, 33.6], 0.1).block([3.2, 3.2, 0.5], 'bark', [0, 1.4, 33], 0.3);
  for (let i = 0; i < 9; i++)
    for (const x of [10.4, 12.6]) land.patch(x, 4 + i * 3, 0.7, i % 2 ? 'sand' : 'slate');
  for (const [x, z] of [
    [4.4, 28],
    [-2, 28.2],
    [-9, 28],
  ])
    land.patch(x, z, 0.9, 'sand');
  land.tower(17, 56, 8, 'blue', 2.2).tree(13, 55, 2.4).tree(21, 57, 2.6, 'pine');
  land.tower(-18, 65, 9, 'red', 2.4).pine(-12, 63, 3).pine(-13.5, 67, 2.6);
  land.tower(-3, 88, 9, 'red', 2.4).tower(9, 88, 9, 'red', 2.4).tower(3, 91, 15, 'blue', 3.2);
  // The wall runs from x -3 to 9, the centres of the two red towers.
  land.block([12, 5, 2.4], 'stone', [3, 2.4, 88], 0.2);
}
