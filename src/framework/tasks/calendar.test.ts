import { afterEach, expect, it } from 'vitest';
import { endOfDay, isSameDay } from './calendar';

const { TZ } = process.env;
afterEach(() => {
  if (TZ === undefined) delete process.env.TZ;
  else process.env.TZ = TZ;
});

it.each([
  // Columns: time zone, a time on some day, beginning of the next day.
  ['Europe/Berlin', '2026-05-10T10:00Z', '2026-05-10T22:00Z'],
  ['Europe/Berlin', '2026-10-25T10:00Z', '2026-10-25T23:00Z'],
  // Clocks go back at midnight: the hour from 23:00 occurs twice.
  ['Africa/Cairo', '2026-10-29T20:30Z', '2026-10-29T22:00Z'],
  ['Africa/Cairo', '2026-10-29T21:30Z', '2026-10-29T22:00Z'],
  // Clocks go forward at midnight: the next day begins at 01:00.
  ['Africa/Cairo', '2026-04-23T10:00Z', '2026-04-23T22:00Z'],
])('finds the end of a day in %s, even if the clocks change (%s)', (zone, some, next) => {
  process.env.TZ = zone;
  const end = endOfDay(Date.parse(some));
  expect(end + 1).toBe(Date.parse(next));
  expect([isSameDay(end, Date.parse(some)), isSameDay(end, end + 1)]).toEqual([true, false]);
});
