import * as W from '../../framework';

/** Degrees; the widest that can be drawn. */
export const WIDEST_VIEW = 179;

/** Half the height of the picture at the distance 1, for a field of view in degrees. */
export function slopeOf(fov: number): number {
  return Math.tan((fov / 2) * W.Mathf.DegToRad);
}

/** The field of view for such a half height. */
export function angleOf(slope: number): number {
  return 2 * Math.atan(slope) * W.Mathf.RadToDeg;
}
