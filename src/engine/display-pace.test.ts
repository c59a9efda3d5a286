import { expect, it } from 'vitest';
import { DisplayPace } from './display-pace';

/** Frames from one that is taken to the next, over some seconds; each comes up to 1 ms early or late. */
function steps(rate: number, unit = 1): number[] {
  const pace = new DisplayPace();
  const taken: number[] = [];
  for (let i = 0; i < 5 * rate; i++) {
    const time = 5000 + (1000 * i) / rate + Math.sin(i * i);
    if (pace.takes(time * unit)) taken.push(i);
  }
  return taken.slice(1).map((frame, i) => frame - taken[i]);
}

it.each([
  [15, 1],
  [60, 1],
  [90, 1],
  [120, 1],
  [144, 2],
  [165, 2],
  [240, 2],
])('a display of %i Hz shows the game evenly, in one of %i frames', (rate, every) => {
  // Its pace has to be known first.
  expect(new Set(steps(rate).slice(20))).toEqual(new Set([every]));
});

it('a host that tells no time, or another than milliseconds, gets every frame', () => {
  for (const unit of [0, 0.001, 1000]) expect(new Set(steps(120, unit))).toEqual(new Set([1]));
});
