import type { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { MyS3D } from '../../../shared/my-s3d';
import { playEffect } from '../../effects';

/** First and last sound of a blow. */
const SOUNDS = [50007, 50009] as const;
const HIT = 6201;
const HIT_SIZE = 0.1;
/** From a figure's feet to where it is hit, and towards the camera. */
const HEIGHT = 0.3;
const NEARER = 0.5;

/** Milliseconds until an enemy's swing lands. */
export const BLOW_TIME = 400;

/** How a blow is heard and felt. */
export function playBlow(): void {
  MyS3D.tower?.playSound(W.Ran.int(SOUNDS[1], SOUNDS[0]));
  MyS3D.tower?.playShort();
}

/** Shows a blow on whoever stands at this place of the world. */
export function showHit(feet: Vec3): void {
  const place = feet.clone();
  place.y += HEIGHT;
  place.z += NEARER;
  playEffect(HIT, place, HIT_SIZE);
}
