/** Resolutions to choose from, in device pixels per CSS pixel, sharpest first. */
const STEPS = [2, 1.5, 1];
const SLOW_FRAME = 20;
/** The clock limits frames to this length in ms. Such frames are ignored: they were spent on loading, not drawing. */
const STALLED_FRAME = 100;
/** Time in ms that frames must stay slow, without a break, before the resolution is lowered. */
const PATIENCE = 2000;

/** Lowers the resolution on devices that can't keep up the frame rate. */
export class PixelRatio {
  private step = 0;
  private slowTime = 0;

  constructor(private device: number) {}

  get value(): number {
    return Math.min(this.device, STEPS[this.step]);
  }

  /** Sets the device's pixel ratio, which changes when the window moves to another screen. */
  setDevice(ratio: number): void {
    this.device = ratio;
  }

  /** Evaluates a frame of this length in ms. True if the resolution was lowered. */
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
