import * as W from '../../framework';
import { MyS3D } from '../shared/my-s3d';

/** First and last of them. */
export const BLOW_SOUNDS = [50007, 50009] as const;

/** What a blow that the hero gives or takes sounds and feels like. */
export function tellBlow(): void {
  const [first, last] = BLOW_SOUNDS;
  MyS3D.mode?.playSound(W.Ran.int(last, first));
  MyS3D.mode?.playShort();
}
