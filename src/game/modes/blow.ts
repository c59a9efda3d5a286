import * as W from '../../framework';
import { MyS3D } from '../shared/my-s3d';

/** First and last resource id of the hit sounds. */
export const BLOW_SOUNDS = [50007, 50009] as const;

/** Plays a random hit sound and a short vibration. Called when the hero hits somebody or is hit. */
export function tellBlow(): void {
  const [first, last] = BLOW_SOUNDS;
  MyS3D.mode?.playSound(W.Ran.int(last, first));
  MyS3D.mode?.playShort();
}
