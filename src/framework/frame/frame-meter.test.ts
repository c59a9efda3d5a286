import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock, frame } from '../../engine';
import { FrameMeter } from './frame-meter';
import { mainLoop } from './main-loop';

const fresh = { ...FrameMeter };

function frames(...times: number[]): void {
  for (const time of times) {
    clock.delta = time;
    FrameMeter.lc += 1;
    FrameMeter.pushFPS();
  }
}

beforeEach(() => {
  Object.assign(FrameMeter, fresh, { d_arr: [] });
});
afterEach(() => {
  clock.delta = 0;
});

test.each([
  [[16, 16, 16], 16, 16],
  [[5], 8.33333, 8.33333],
  [[80], 80, 50],
])('frames of %j ms: mean %d, last %d', (times, mean, last) => {
  frames(...times);
  FrameMeter.pushFPS();
  expect(FrameMeter.avg_d).toBeCloseTo(mean);
  expect(FrameMeter.delta).toBeCloseTo(last);
  FrameMeter.phy_use_avg_fps = true;
  expect(FrameMeter.delta).toBeCloseTo(mean);
  expect(FrameMeter.d_arr).toHaveLength(times.length);
});

test('the fixed time step changes permanently after 61 fast frames in a row', () => {
  const fast = (count: number) => frames(...new Array(count).fill(8.3));
  fast(50);
  frames(30);
  fast(60);
  expect(FrameMeter.fix_d).toBe(16.66667);
  // The mean covers ten frames: the frame of 30 ms still raised it in the nine frames that followed.
  fast(10);
  expect(FrameMeter.fix_d).toBe(8.33333);
  frames(40, 40, 40);
  expect(FrameMeter.fix_d).toBe(8.33333);
});

test('a debugging tool is called after each frame with its duration', () => {
  let time = 1000;
  vi.spyOn(clock, 'wallClock').mockImplementation(() => time);
  const render = vi.spyOn(frame, 'render').mockImplementation(() => {
    expect([FrameMeter._cost, FrameMeter._cost_cul]).toEqual([-1, 0]);
    time += 12;
  });
  const watcher = { _cost: 0, _UP: vi.fn() };
  vi.stubGlobal('W', { D: watcher });
  FrameMeter._cost_cul = 5;
  mainLoop();
  vi.unstubAllGlobals();
  mainLoop();
  expect([watcher._cost, watcher._UP.mock.calls.length, render.mock.calls.length]).toEqual([12, 1, 2]);
  vi.restoreAllMocks();
});
