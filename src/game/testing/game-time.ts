import { clock, frame } from '../../engine';

/** Milliseconds of a frame. */
export const FRAME = 16;

let now = 1_700_000_000_000;

/** From now on the time moves by `play` only, and nothing is drawn. */
export function holdTime(): void {
  clock.wallClock = () => now;
  frame.drawing = false;
}

/** Frames of the whole game: timers, contacts, behaviours. */
export function play(milliseconds: number, each?: () => void): void {
  for (const end = now + milliseconds; now < end; ) {
    now += FRAME;
    frame.step();
    each?.();
  }
}
