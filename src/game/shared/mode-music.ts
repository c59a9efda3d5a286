import * as W from '../../framework';
import { afterFirstLevel } from './first-level';

const MODE_MUSIC = 50015;

/** The music of all modes, from its beginning. */
export function playModeMusic(): void {
  afterFirstLevel(() => {
    W.Sound.stopMusic();
    W.Sound.playMusic(MODE_MUSIC);
  });
}
