import * as W from '../../framework';
import { afterFirstLevel } from './first-level';

const MODE_MUSIC = 50015;

/** Starts the music of all modes from its beginning. At the start of the app, waits until the first level is shown. */
export function playModeMusic(): void {
  afterFirstLevel(() => {
    W.Sound.stopMusic();
    W.Sound.playMusic(MODE_MUSIC);
  });
}
