import type { Triple } from '../../../scene3d';
import { placed, type Shape } from '../../kit/shapes/shape';

/**
 * Centre of the head. Head and headgear are modelled around the origin for a head 0.56 units high, then enlarged by
 * `HEAD_SCALE` and moved to this point.
 */
const MIDDLE: Triple = [0, 1.25, 0];
const HEAD_SCALE = 1.24;

/** Places a part on the head, tilted forward by `nod` degrees. */
export function worn(shape: Shape, nod = 0): Shape {
  return placed(shape, { at: MIDDLE, turn: [nod, 0, 0], scale: HEAD_SCALE });
}

/** Converts a point of the resting figure to the coordinates in which head and headgear are modelled. */
export function aroundHead([x, y, z]: Triple): Triple {
  return [x / HEAD_SCALE, (y - MIDDLE[1]) / HEAD_SCALE, z / HEAD_SCALE];
}
