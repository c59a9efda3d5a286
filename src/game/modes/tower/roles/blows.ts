import type { Vec3 } from '../../../../engine';
import { playEffect } from '../../effects';

const HIT = 6201;
const HIT_SIZE = 0.1;
/** From a figure's feet to where it is hit, and towards the camera. */
const HEIGHT = 0.3;
const NEARER = 0.5;

/** Milliseconds until an enemy's swing lands. */
export const BLOW_TIME = 400;

/** Shows a blow on whoever stands at this place of the world. */
export function showHit(feet: Vec3): void {
  const place = feet.clone();
  place.y += HEIGHT;
  place.z += NEARER;
  playEffect(HIT, place, { size: HIT_SIZE });
}
