import type { Triple } from '../../scene3d';
import { lathe } from '../kit/shapes/primitives';
import { joined, type Placement, placed, type Shape } from '../kit/shapes/shape';

/** A spike that points up from the origin. */
export const spike = (radius: number, height: number, sides = 6): Shape =>
  lathe(
    [
      [radius, 0],
      [radius * 0.55, height * 0.55],
      [0, height],
    ],
    sides,
  );

/** Arranges copies of a shape in a ring around the y axis. `place` is applied to the shape before it is copied. */
export function ringOf(shape: Shape, count: number, place: Placement, offset = 0): Shape {
  const one = placed(shape, place);
  return joined(
    ...Array.from({ length: count }, (_, i) =>
      placed(one, { turn: [0, ((i + offset) * 360) / count, 0] as Triple }),
    ),
  );
}
