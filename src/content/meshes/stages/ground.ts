import { softBox } from '../../kit/shapes/primitives';
import { placed, type Shape } from '../../kit/shapes/shape';
import type { Scenery } from '../scenery';

// In the units of the finish area: x 9 to each side, the crowd comes from -z, the last enemies stand at z 19.

/** Top of the ground: just below the plates that lie on it. */
export const GROUND = -0.03;
export const EDGE = 9.3;
export const START = -2.1;
export const END = 23.4;

export const slab = (width: number, from: number, to: number, top: number, height = 1.2): Shape =>
  placed(softBox([width, height, to - from], 0.12), { at: [0, top - height / 2, (from + to) / 2] });

/** The step down to the finish line's strip, then the ground of the board, which leaves room for a pattern. */
export function floor(scenery: Scenery, strip: string, ground: string): void {
  scenery.part(slab(2 * EDGE, START, 0.6, -0.1), strip);
  scenery.part(slab(2 * EDGE, 0.4, END, GROUND - 0.02), ground);
}

export const SIDES = [1, -1] as const;

/** Every second square of a pattern as wide as the docks stand apart. */
export function tileGround(scenery: Scenery, color: string): void {
  for (let row = 0; row < 9; row++) {
    for (let column = (row + 1) % 2; column < 7; column += 2) {
      scenery.part(sheet(2.5, 2.5), color, { at: [(column - 3) * 2.5, GROUND, 1.8 + row * 2.5] });
    }
  }
}

/** Lies flat, face up. */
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
