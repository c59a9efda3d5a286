import { clock, frame } from '../../engine';

/** Milliseconds per frame. */
export const FRAME = 16;

let now = 1_700_000_000_000;

/** Stops the clock, which only `play` advances from now on, and turns drawing off. */
export function holdTime(): void {
  clock.wallClock = () => now;
  frame.drawing = false;
}

/** Runs the whole game frame by frame for a time: timers, collisions, scripts. Calls `each` after every frame. */
export function play(milliseconds: number, each?: () => void): void {
  for (const end = now + milliseconds; now < end; ) {
    now += FRAME;
    frame.step();
    each?.();
  }
}

/** Runs the game frame by frame for a time, and lets promises settle between the frames. */
export async function playLive(milliseconds: number): Promise<void> {
  for (let left = milliseconds; left > 0; left -= FRAME) {
    play(FRAME);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

/** Runs the game until a promise resolves, for example the build of a level. */
export async function playUntil(end: Promise<unknown>): Promise<void> {
  let ended = false;
  void end.then(() => {
    ended = true;
  });
  while (!ended) await playLive(100);
}
