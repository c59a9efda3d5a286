import { expect, test } from 'vitest';
import { startDay } from './new-day';

test.each([
  [true, 2, { record_num: 0, free_turn: 1, turn_num: 0, show_checkin: 1 }],
  [true, 1, { record_num: 0, free_turn: 1, turn_num: 0, show_checkin: 1 }],
  [true, 0, { record_num: 0, free_turn: 1, turn_num: 0, show_checkin: 0 }],
  [false, 2, { record_num: 5, free_turn: 0, turn_num: 3, show_checkin: 2 }],
])('new day: %s, check-in state: %d', (newDay, show_checkin, expected) => {
  const values: Record<string, unknown> = { record_num: 5, free_turn: 0, turn_num: 3, show_checkin };
  const calls: string[] = [];
  startDay(
    {
      get: (key) => values[key] as number,
      set: (key, value) => {
        values[key] = value;
      },
    },
    {
      checkIsNewDay: () => {
        calls.push('ask');
        return newDay;
      },
      setLoginTime: () => void calls.push('login'),
      saveData: () => void calls.push('save'),
    },
  );
  expect(values).toEqual(expected);
  expect(calls).toEqual(['ask', 'login', 'save']);
});
