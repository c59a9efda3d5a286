import * as Ad from '../../ads';

/** The game's own remote switches. */
export class SwitchM0 extends Ad.SwitchM0 {
  /** 1 hides the offer of an automatic merge. */
  static is_close_merge = 0;
  /** Length of the automatic merge in ms. */
  static video_merge_time = 180000;
  /** 1: opening a chest in the War mode starts a rewarded video. */
  static BoxVideo = 0;
  /** 1 hides the video icons on buttons. */
  static VideoIconStatus = 0;
  /** Mode in which the game starts: 0 Home, 1 War, 2 Tower. */
  static MainSwitch = 0;
}
