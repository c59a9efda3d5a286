import type { Triple } from '../../../scene3d';
import { placed, type Shape } from '../../kit/shapes/shape';

/** Middle of the head. The head and all that it wears are built around the origin, for a head 0.56 high. */
const MIDDLE: Triple = [0, 1.25, 0];
const HEAD_SCALE = 1.24;

/** Puts a part onto the head, nodded by `nod` degrees. */
export function worn(shape: Shape, nod = 0): Shape {
  return placed(shape, { at: MIDDLE, turn: [nod, 0, 0], scale: HEAD_SCALE });
}

/** A point of the resting figure as the head's parts are built. */
export function aroundHead([x, y, z]: Triple): Triple {
  return [x / HEAD_SCALE, (y - MIDDLE[1]) / HEAD_SCALE, z / HEAD_SCALE];
}
