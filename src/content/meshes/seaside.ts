import type { Triple } from '../../scene3d';
import { ball, lathe } from '../kit/shapes/primitives';
import { bent, type Shape } from '../kit/shapes/shape';
import type { Scenery } from './scenery';

/** Striped lighthouse. `size` is the height of one stripe. */
export function lighthouse(things: Scenery, [x, foot, z]: Triple, stripes: number, size: number): void {
  const part = (shape: Shape, color: string, y: number) =>
    things.part(shape, color, { at: [x, foot + y * size, z], scale: size });
  for (let i = 0; i < stripes; i++) {
    const radius = 1.02 - i * 0.115;
    const stripe = lathe(
      [
        [radius, 0],
        [radius - 0.11, 1],
        [0, 1],
      ],
      12,
    );
    part(stripe, i % 2 ? 'white' : 'red', i);
  }
  things.block([1.36 * size, 0.16 * size, 1.36 * size], 'ink', [x, foot + (stripes + 0.08) * size, z], 0.06);
  part(ball(0.45, 10, 6), 'gold', stripes + 0.48);
  const roof = lathe(
    [
      [0.73, 0.72],
      [0.4, 1.13],
      [0, 1.38],
    ],
    12,
  );
  part(roof, 'red', stripes);
}

/** Hull of an open boat, twice as long as wide. Its rim is slightly above y = 0. */
export const hull = (width: number): Shape =>
  bent(ball([width / 2, 0.39 * width, width], 10, 6), ([x, y, z]) => [x, Math.min(y, 0.03 * width), z]);
