import { clock } from '../../engine';

const FRAME_60 = 16.66667;
const FRAME_120 = 8.33333;
/** After this many frames in a row with a mean below 10 ms, the time step `fix_d` changes from 1/60 to 1/120 s. */
const FAST_FRAMES = 60;

/** Measures frame times, in milliseconds. `mainLoop` sets start and end of a frame, the 3D scene calls `pushFPS`. */
export class FrameMeter {
  /** Frame counter, increased at each frame start. */
  static lc = 0;
  /** Wall-clock start of the current and of the previous frame. */
  static _start = 0;
  static _start_last = 0;
  /** Wall-clock end of the frame's rendering; -1 until then. */
  static _end = -1;
  /** Duration of the frame's update and rendering; -1 until both have ended. */
  static _cost = -1;
  /** For debugging: time spent on culling in this frame. */
  static _cost_cul = 0;
  /** For debugging: time that the collision step took to move the bodies to their nodes. */
  static _cost_phy_tr = 0;
  /** For debugging: time that the collision step took to find contacts. */
  static _cost_phy_sim = 0;
  /** For debugging: time that the collision step took to dispatch the contact events. */
  static _cost_phy_up = 0;
  /** In each frame, `StepRunner` starts queued steps until this many ms after the frame's start. */
  static max_fd = 100;
  static use_laya_timer = true;
  static _last_time = 0;
  static _last_push_frame = -1;
  /** Times of the last frames, oldest first. */
  static d_arr: number[] = [];
  /** Largest number of frame times in `d_arr`. */
  static max_length = 10;
  /** Mean of `d_arr`, at least 8.33 ms. */
  static avg_d = 50;
  /** Last frame time, limited to between 8.33 ms and `max_delta`. */
  static _delta = FRAME_60;
  static max_delta = 50;
  /** Fixed time step in ms, for scenes that ignore the frame's real duration. */
  static fix_d = FRAME_60;
  static _f12 = 0;
  static low_performance_limit_fps = 35;
  static is_low_performance = false;
  /** If true, `delta` returns the mean of the last frame times instead of the last one. */
  static phy_use_avg_fps = false;
  /** Time in ms that the engine and the 3D renderer took to start. */
  static pc = 10000;

  /** Time step for the movement of the crowd and the characters. */
  static get delta(): number {
    return this.phy_use_avg_fps ? this.avg_d : this._delta;
  }

  /** Records the time of this frame; further calls in the same frame do nothing. */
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
