import { clock } from '../../engine';

const FRAME_60 = 16.66667;
const FRAME_120 = 8.33333;
/** Frames in a row with a mean under 10 ms before the fixed step changes to 120 Hz. */
const FAST_FRAMES = 60;

/** Frame times in milliseconds. The main loop stamps the frame, the 3D scene takes the sample. */
export class FrameMeter {
  /** Frame counter, one more at each frame start. */
  static lc = 0;
  /** Wall-clock start of this frame and of the one before. */
  static _start = 0;
  static _start_last = 0;
  /** Wall-clock end of rendering and its cost; -1 while the frame renders. */
  static _end = -1;
  static _cost = -1;
  /** For inspection, what finding out took what the camera sees; starts at 0 in each frame. */
  static _cost_cul = 0;
  /** For inspection, cost of the collision step: following the nodes, finding contacts, telling them. */
  static _cost_phy_tr = 0;
  static _cost_phy_sim = 0;
  static _cost_phy_up = 0;
  /** How much of a frame, counted from its start, may go on with put-off steps. */
  static max_fd = 100;
  static use_laya_timer = true;
  static _last_time = 0;
  static _last_push_frame = -1;
  /** Last frame times, oldest first, and how many are kept. */
  static d_arr: number[] = [];
  static max_length = 10;
  /** Mean of the kept frame times. */
  static avg_d = 50;
  /** Last frame time within its limits. */
  static _delta = FRAME_60;
  static max_delta = 50;
  /** Step of scene time for each drawn frame, whatever the frame really took. */
  static fix_d = FRAME_60;
  static _f12 = 0;
  static low_performance_limit_fps = 35;
  static is_low_performance = false;
  /** `delta` answers the mean instead of the last frame's time. */
  static phy_use_avg_fps = false;
  /** What starting the engine took, drawing in 3D included. */
  static pc = 10000;

  /** Time by which the crowd and the roles move. */
  static get delta(): number {
    return this.phy_use_avg_fps ? this.avg_d : this._delta;
  }

  /** Takes this frame's sample; further calls within the frame change nothing. */
  static pushFPS(): void {
    if (this._last_push_frame === this.lc) return;
    this._last_push_frame = this.lc;
    const time = this.use_laya_timer ? clock.delta : this.wallDelta();
    if (this.d_arr.length >= this.max_length) this.d_arr.shift();
    this.d_arr.push(time);
    let sum = 0;
    for (const value of this.d_arr) sum += value;
    const mean = sum / this.d_arr.length;
    this.avg_d = Math.max(mean, FRAME_120);
    this.watchFastDisplay();
    this._delta = Math.min(Math.max(time, FRAME_120), this.max_delta);
    if (1000 / mean < this.low_performance_limit_fps) this.is_low_performance = true;
  }

  private static wallDelta(): number {
    const now = clock.wallClock();
    const last = this._last_time || now - FRAME_60;
    this._last_time = now;
    return now - last;
  }

  private static watchFastDisplay(): void {
    if (this.fix_d > 10 && this.avg_d < 10) {
      this._f12 += 1;
      if (this._f12 > FAST_FRAMES) this.fix_d = FRAME_120;
    } else {
      this._f12 = 0;
    }
  }
}
