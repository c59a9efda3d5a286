import * as Ad from '../../ads';

/** The game's flags for the run. */
export class Global extends Ad.Global {
  /** Moment from which the gift counts down; epoch ms. */
  static gift_time = 0;
  /** A rewarded video is on screen. Absent until the first one. */
  declare static isVideo?: boolean;
}
