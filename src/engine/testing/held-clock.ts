import { afterEach, beforeEach } from 'vitest';
import { clock } from '../runtime';

let time = 1000;

/** Stops the engine's clock for all tests of a file; only `passTime` advances it. */
export function holdClock(): void {
  const { wallClock } = clock;
  beforeEach(() => {
    clock.wallClock = () => time;
    passTime(0);
  });
  afterEach(() => {
    clock.wallClock = wallClock;
  });
}

/** Advances the clock by `ms` and runs the timers and tweens of one frame. */
export function passTime(ms: number): void {
  time += ms;
  clock.begin();
  clock.runTimers();
}
