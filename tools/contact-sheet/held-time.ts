import { clock, frame } from '../../src/engine';

const FRAME = 16;

let now = Date.now();

/** Stops the game's clock: time then only advances in `play`, and frames are only drawn in `nextPicture`. */
export function holdTime(): void {
  clock.wallClock = () => now;
  frame.drawing = false;
}

export function play(milliseconds = FRAME): void {
  for (const end = now + milliseconds; now < end; ) {
    now += FRAME;
    frame.step();
  }
}

export function fitWindow(width: number, height: number): void {
  Object.assign(window, { innerWidth: width, innerHeight: height });
  window.dispatchEvent(new Event('resize'));
}

/** Plays one frame, draws it and copies the canvas, which loses its content after the frame. */
export function nextPicture(canvas: HTMLCanvasElement): HTMLCanvasElement {
  frame.drawing = true;
  play();
  frame.drawing = false;
  const copy = document.createElement('canvas');
  copy.width = canvas.width;
  copy.height = canvas.height;
  copy.getContext('2d')!.drawImage(canvas, 0, 0);
  return copy;
}
