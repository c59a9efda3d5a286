import { afterEach, beforeEach } from 'vitest';
import { clock } from '../runtime';

let time = 1000;

/** For a whole test file: the engine's time moves by `passTime` only. */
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

/** One frame of timers and tweens, so many milliseconds after the last. */
export function passTime(ms: number): void {
  time += ms;
  clock.begin();
  clock.runTimers();
}
