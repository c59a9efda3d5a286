import { expect, test } from 'vitest';
import { clock } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';
import { LoadFacade } from './load-facade';

test('a callback waits for a frame with time left, at most three frames', () => {
  let time = 1000;
  clock.wallClock = () => time;
  /** Number of frames until `f3` runs its callback, if the frames take `costs` milliseconds. */
  const waits = (costs: number[], force = false) => {
    let frame = -1;
    let called = -1;
    const begin = () => {
      FrameMeter._start = time;
      clock.begin();
      time += costs[++frame] ?? 999;
      clock.runTimers();
    };
    begin();
    LoadFacade.f3(() => {
      called = frame;
    }, force);
    while (called < 0) begin();
    return called;
  };
  expect([
    waits([25]),
    waits([26, 32]),
    waits([26, 33, 50]),
    waits([99, 99, 99, 99]),
    waits([0, 0], true),
    waits([0, 40, 40], true),
  ]).toEqual([0, 1, 2, 3, 1, 2]);
});
