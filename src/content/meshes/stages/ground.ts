import { softBox } from '../../kit/shapes/primitives';
import { placed, type Shape } from '../../kit/shapes/shape';
import type { Scenery } from '../scenery';

// Coordinates of the finish area: x from -9 to 9. The crowd comes from -z; the last row of enemies is at z = 19.

/** Height of the ground: slightly below 0, where the plate of the merge board lies. */
export const GROUND = -0.03;
export const EDGE = 9.3;
export const START = -2.1;
export const END = 23.4;

export const slab = (width: number, from: number, to: number, top: number, height = 1.2): Shape =>
  placed(softBox([width, height, to - from], 0.12), { at: [0, top - height / 2, (from + to) / 2] });

/** Adds the ground of the merge board and, a little lower, the strip of ground at the finish line. */
export function floor(scenery: Scenery, strip: string, ground: string): void {
  scenery.part(slab(2 * EDGE, START, 0.6, -0.1), strip);
  scenery.part(slab(2 * EDGE, 0.4, END, GROUND - 0.02), ground);
}

export const SIDES = [1, -1] as const;

/** Adds the dark squares of a chessboard pattern that matches the spacing of the merge board's fields. */
export function tileGround(scenery: Scenery, color: string): void {
  for (let row = 0; row < 9; row++) {
    for (let column = (row + 1) % 2; column < 7; column += 2) {
      scenery.part(sheet(2.5, 2.5), color, { at: [(column - 3) * 2.5, GROUND, 1.8 + row * 2.5] });
    }
  }
}

/** Horizontal rectangle around the origin that faces up. */
export function sheet(width: number, length: number): Shape {
  const [x, z] = [width / 2, length / 2];
  return {
    points: [
      [-x, 0, z],
      [x, 0, z],
      [x, 0, -z],
      [-x, 0, -z],
    ],
    faces: [[0, 1, 2, 3]],
  };
}
