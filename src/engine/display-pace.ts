/** Milliseconds. The crowd's clock counts no frame as shorter: on a faster display it would run ahead of the obstacles. */
const SHORTEST_FRAME = 1000 / 120;
/** Displays are taken for that fast up to a tenth above. */
const TOLERANCE = 0.1;
/** A longer frame was a stall, and says nothing of the display. */
const LONGEST_FRAME = 100;
/** Frames over which the display's pace is smoothed: single ones come early or late. */
const MEMORY = 10;

/** Picks the display's frames in which the game runs: all up to 120 Hz, every other one at 144 to 240 Hz. */
export class DisplayPace {
  private last = 0;
  private lastTaken = 0;
  private interval = 0;

  takes(time: number): boolean {
    this.interval += (Math.min(time - this.last, LONGEST_FRAME) - this.interval) / MEMORY;
    this.last = time;
    // Hosts that tell no time, or not in milliseconds, get every frame.
    const every = this.interval > 1 ? Math.ceil(SHORTEST_FRAME / this.interval - TOLERANCE) : 1;
    if (every > 1 && time - this.lastTaken < (every - 0.5) * this.interval) return false;
    this.lastTaken = time;
    return true;
  }
}
