import { expect, it } from 'vitest';
import { DisplayPace } from './display-pace';

/** Simulates five seconds with frames up to 1 ms early or late. Returns the display frames in each game frame. */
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
])('on a display with %i Hz the game runs evenly, in one of every %i frames', (rate, every) => {
  // Skips the first frames, in which the display's rate is still being measured.
  expect(new Set(steps(rate).slice(20))).toEqual(new Set([every]));
});

it('the game runs in every frame if the host reports no time, or not in milliseconds', () => {
  for (const unit of [0, 0.001, 1000]) expect(new Set(steps(120, unit))).toEqual(new Set([1]));
});
