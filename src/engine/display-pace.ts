/**
 * Shortest frame of the game in ms. The crowd's clock counts no frame as shorter, so in faster ones the crowd would run
 * ahead of the obstacles.
 */
const SHORTEST_FRAME = 1000 / 120;
/** Fraction by which a display may exceed 120 Hz and still run the game in every frame. */
const TOLERANCE = 0.1;
/** Upper limit for a measured interval between display frames, in milliseconds: a longer one was a stall. */
const LONGEST_FRAME = 100;
/** Number of frames over which the display's interval is smoothed, since single frames come early or late. */
const MEMORY = 10;

/** Chooses the display's frames in which the game runs: all up to 120 Hz, every other one at 144 to 240 Hz. */
export class DisplayPace {
  private last = 0;
  private lastTaken = 0;
  private interval = 0;

  takes(time: number): boolean {
    this.interval += (Math.min(time - this.last, LONGEST_FRAME) - this.interval) / MEMORY;
    this.last = time;
    // If the app around the game reports no frame times, or not in milliseconds, the game runs in every frame.
    const every = this.interval > 1 ? Math.ceil(SHORTEST_FRAME / this.interval - TOLERANCE) : 1;
    if (every > 1 && time - this.lastTaken < (every - 0.5) * this.interval) return false;
    this.lastTaken = time;
    return true;
  }
}
