import { beforeEach, expect, test, vi } from 'vitest';
import * as Ad from '../index';
import { startLayer } from '../testing/test-layer';

const next = vi.fn();
const close = () => Ad.Event.dispatcher.fire(Ad.Event.close_chest);

beforeEach(() => {
  next.mockClear();
});

/** Starts the advert layer with switches that make a chest due after every game. */
function startWithChests() {
  const layer = startLayer();
  Object.assign(layer.SwitchM0, { open_box_grade: 0, open_box_grade_level: 1 });
  return layer;
}

test('the result opens once, after a due chest has closed', () => {
  startWithChests();
  const chest = vi.fn();
  Ad.IsOpenRecordHint(next, null, chest);
  expect([chest.mock.calls.length, next.mock.calls.length]).toEqual([1, 0]);
  close();
  close();
  expect(next).toHaveBeenCalledOnce();
});

test('without a due chest, or without a chest screen, the result opens at once', () => {
  startLayer();
  const chest = vi.fn();
  Ad.IsOpenRecordHint(next, null, chest);
  startWithChests();
  Ad.IsOpenRecordHint(next);
  expect([chest.mock.calls.length, next.mock.calls.length]).toEqual([0, 2]);
  expect(Ad.Event.dispatcher.has(Ad.Event.close_chest)).toBe(false);
});

test('a chest that never closed doesn’t open its result later', () => {
  startWithChests();
  const old = vi.fn();
  Ad.IsOpenRecordHint(old, null, () => {});
  Ad.IsOpenRecordHint(next, null, () => {});
  close();
  expect([old.mock.calls.length, next.mock.calls.length]).toEqual([0, 1]);
});

test('if a chest can’t open, its error is reported and the result opens', () => {
  startWithChests();
  const later = vi.fn();
  vi.stubGlobal('queueMicrotask', later);
  Ad.IsOpenRecordHint(next, null, () => {
    throw new Error('no package');
  });
  close();
  expect(next).toHaveBeenCalledOnce();
  expect(later.mock.calls[0][0]).toThrow('no package');
  vi.unstubAllGlobals();
});

test('a video before the game answers 1 when watched or closed, and 0 when none is due', () => {
  const { SwitchM0, requests } = startLayer();
  const answer = vi.fn();
  Ad.IsShowStartVideo(answer);
  Object.assign(SwitchM0, { show_game_video: 1, show_game_video_fist: 1 });
  for (const value of ['', 'onVideoAdReward']) {
    Ad.IsShowStartVideo(answer);
    requests.at(-1)!.succeed({ value });
  }
  expect(answer.mock.calls).toEqual([[0], [1], [1]]);
});
