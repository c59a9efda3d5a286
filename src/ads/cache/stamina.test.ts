import { expect, test } from 'vitest';
import { clock } from '../../engine';
import * as Ad from '../index';
import { passTo, startLayer } from '../testing/test-layer';

const NOW = 10_000_000;

function rest(physical: number | undefined, secondsAgo: number) {
  const physical_time = physical === undefined ? undefined : NOW - secondsAgo * 1000;
  const layer = startLayer({ saved: { physical, physical_time } });
  clock.wallClock = () => NOW;
  return layer;
}

test.each([
  ['never played', undefined, 0, 5, '满'],
  ['two points, full again', 3, 1500, 5, '满'],
  ['two points and half a period', 2, 1500, 4, '05:00'],
  ['no whole period', 2, 100, 2, '08:20'],
  ['a clock that was set back', 2, -100, 2, '01:40'],
])('stamina refilled while the game was closed: %s', (_case, physical, secondsAgo, now, text) => {
  rest(physical, secondsAgo);
  if (physical === undefined) clock.wallClock = () => 100 * NOW;
  Ad.Physical.init();
  expect([Ad.Physical.get(), Ad.Physical.cd_str()]).toEqual([now, text]);
});

test('a point is refilled each period up to the maximum; only gifts exceed it', () => {
  const { SwitchM0, saved } = startLayer({ saved: { physical: 5 } });
  const before = clock.pending;
  Ad.Physical.start();
  expect(clock.pending).toBe(before);
  Object.assign(SwitchM0, { physical_power_swtich: 1, physical_power_time: 3 });
  Ad.Physical.start();
  Ad.Physical.dec();
  expect([saved.physical, saved.physical_time, Ad.Physical.cd_num()]).toEqual([4, 5000, 2]);
  passTo(1000);
  passTo(2000);
  expect([saved.physical, Ad.Physical.cd_num()]).toEqual([5, 0]);
  Ad.Physical.add();
  expect(saved.physical).toBe(5);
  Ad.Physical.add(3, false);
  expect(saved.physical).toBe(8);
  for (let i = 0; i < 10; i++) Ad.Physical.dec();
  expect(saved.physical).toBe(0);
  SwitchM0.physical_power_swtich = 0;
  Ad.Physical.start();
  expect(clock.pending).toBe(before);
});

test.each([
  [6, 125, '02:05'],
  [6, 6000, '100:00'],
  [14, 3725, '01:02:05'],
  [18, 90_000, '3600'],
  [3, 1.5, '01:50'],
])('unit mask %i for %d seconds', (mask, seconds, text) => {
  rest(0, 0);
  Ad.Physical.time = seconds;
  expect(Ad.Physical.cd_str(mask)).toBe(text);
});
