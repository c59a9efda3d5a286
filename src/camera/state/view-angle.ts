import * as W from '../../framework';

/** Widest field of view that can be rendered, in degrees. */
export const WIDEST_VIEW = 179;

/** Half the visible height at distance 1, for a field of view in degrees. */
export function slopeOf(fov: number): number {
  return Math.tan((fov / 2) * W.Mathf.DegToRad);
}

/** Field of view in degrees at which half the visible height at distance 1 is `slope`. */
export function angleOf(slope: number): number {
  return 2 * Math.atan(slope) * W.Mathf.RadToDeg;
}
