/** Device pixels for one CSS pixel, best first. */
const STEPS = [2, 1.5, 1];
const SLOW_FRAME = 20;
/** A frame this long, the longest that the clock tells of, was loading or building, not drawing. */
const STALLED_FRAME = 100;
const PATIENCE = 2000;

/** Gives up sharpness on a device that can't keep its frame rate. */
export class PixelRatio {
  private step = 0;
  private slowTime = 0;

  constructor(private device: number) {}

  get value(): number {
    return Math.min(this.device, STEPS[this.step]);
  }

  /** The window may have moved to another screen. */
  setDevice(ratio: number): void {
    this.device = ratio;
  }

  /** Takes the length of a frame in ms; true when the value went down. */
  frame(length: number): boolean {
    if (length >= STALLED_FRAME) return false;
    this.slowTime = length > SLOW_FRAME ? this.slowTime + length : 0;
    if (this.slowTime < PATIENCE) return false;
    this.slowTime = 0;
    const before = this.value;
    while (this.step < STEPS.length - 1 && this.value === before) this.step += 1;
    return this.value < before;
  }
}
