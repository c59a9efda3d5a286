import type { Vec3 } from '../../../../engine';
import { playEffect } from '../../effects';

const HIT = 6201;
const HIT_SIZE = 0.1;
/** Offset of the hit effect from a figure's feet: upwards, and towards the camera. */
const HEIGHT = 0.3;
const NEARER = 0.5;

/** Milliseconds from the start of an enemy's attack to the hit. */
export const BLOW_TIME = 400;

/** Shows the hit effect on a figure whose feet are at this world position. */
export function showHit(feet: Vec3): void {
  const place = feet.clone();
  place.y += HEIGHT;
  place.z += NEARER;
  playEffect(HIT, place, { size: HIT_SIZE });
}
