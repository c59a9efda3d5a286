import type { Xyz } from '../../engine';
import type * as W from '../../framework';
import { VectorGeometry } from '../geometry/vector-geometry';

/**
 * Narrows `rect`, a band of the field of view (in fractions from the top), so that the camera never looks past straight
 * up or down, where it would flip. Returns true if the band was narrowed. `fov` is in degrees.
 */
export function keepBandOffPoles(rect: W.Rect, direction: Xyz, up: Xyz, fov: number): boolean {
  const angleFromUp = VectorGeometry.Angle(direction, up);
  const edge = fov / 2 + 1;
  const lowest = 1 - (edge - angleFromUp) / fov;
  const highest = (angleFromUp - (180 - edge)) / fov;
  const { yMin, yMax } = rect;
  if (angleFromUp < edge && yMax > lowest) {
    rect.y = Math.min(yMin, lowest);
    rect.height = lowest - rect.y;
  } else if (angleFromUp > 180 - edge && highest > yMin) {
    rect.y = highest;
    rect.height = Math.max(yMax, highest) - highest;
  } else return false;
  return true;
}
