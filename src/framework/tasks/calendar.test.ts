import { afterEach, expect, it } from 'vitest';
import { endOfDay, localDate } from './calendar';

const zone = process.env.TZ;
afterEach(() => {
  if (zone === undefined) delete process.env.TZ;
  else process.env.TZ = zone;
});
it.each([
  // the zone, a moment of the day, the first moment of the next
  ['Europe/Berlin', '2026-10-25T10:00:00Z', '2026-10-25T23:00:00Z'],
  ['Africa/Cairo', '2026-10-29T10:00:00Z', '2026-10-29T22:00:00Z'],
  ['Africa/Cairo', '2026-10-29T21:30:00Z', '2026-10-29T22:00:00Z'],
  ['Africa/Cairo', '2026-04-23T10:00:00Z', '2026-04-23T22:00:00Z'],
])('%s %s', (tz, now, next) => {
  process.env.TZ = tz;
  expect(endOfDay(Date.parse(now)) + 1).toBe(Date.parse(next));
  expect(localDate(Date.parse(next))).not.toBe(localDate(Date.parse(now)));
});
