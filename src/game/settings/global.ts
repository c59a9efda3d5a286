import * as Ad from '../../ads';

/** Flags of this run of the app; none of them is saved. */
export class Global extends Ad.Global {
  /** Start of the countdown to the next gift, in epoch ms. */
  static gift_time = 0;
  /** True while a rewarded video is on screen; undefined before the first one. */
  declare static isVideo?: boolean;
}
