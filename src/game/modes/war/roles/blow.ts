import * as W from '../../../../framework';
import { MyS3D } from '../../../shared/my-s3d';

const FIRST_SOUND = 50007;
const LAST_SOUND = 50009;

/** What a blow sounds and feels like. */
export function tellBlow(): void {
  MyS3D.game?.playSound(W.Ran.int(LAST_SOUND, FIRST_SOUND));
  MyS3D.game?.playShort();
}
