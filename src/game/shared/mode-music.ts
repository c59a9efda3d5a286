import * as W from '../../framework';

const MODE_MUSIC = 50015;

/** The music of all modes, from its beginning. */
export function playModeMusic(): void {
  W.Sound.stopMusic();
  W.Sound.playMusic(MODE_MUSIC);
}
