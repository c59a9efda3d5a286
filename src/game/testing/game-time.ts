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

/** The same, and promises go on between the frames. */
export async function playLive(milliseconds: number): Promise<void> {
  for (let left = milliseconds; left > 0; left -= FRAME) {
    play(FRAME);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

/** Until a promise has been kept, such as that of a level. */
export async function playUntil(end: Promise<unknown>): Promise<void> {
  let ended = false;
  void end.then(() => {
    ended = true;
  });
  while (!ended) await playLive(100);
}
