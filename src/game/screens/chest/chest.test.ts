import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import * as Ad from '../../../ads';
import { clock } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { packages, root } from '../../../ui';
import { SwitchM0 } from '../../settings/switch-m0';
import { openScreen, play, prepareScreens, startShell, tap, WATCHED } from '../testing/screen-stage';
import { openChest } from './open-chest';
import { OpenChestUI } from './open-chest-ui';

beforeAll(prepareScreens);
const closed = vi.fn();
beforeEach(() => {
  FGUI.closeAll();
  startShell(false);
  W.ICache.setGold(0);
  SwitchM0.checked_video = 0;
  closed.mockClear();
  Ad.Event.dispatcher.offAll?.(Ad.Event.close_chest);
  Ad.Event.dispatcher.on(Ad.Event.close_chest, null, closed);
});

/** Milliseconds until buttons that have just appeared react to touches. */
const REST = 600;

function open(): OpenChestUI {
  const screen = openScreen<OpenChestUI>(OpenChestUI);
  play(REST);
  return screen;
}
const box = (screen: OpenChestUI, at: number) => screen[`item${at}` as 'item0'];

test('three keys open three boxes, a video gives three more keys, and the last box pays the most', () => {
  const screen = open();
  for (const at of [0, 0, 4, 8, 1]) tap(box(screen, at));
  expect([screen.isOpenNum, screen.banner_key.tab.index, screen.tab.index]).toEqual([3, 0, 1]);
  expect([0, 1, 4].map((at) => box(screen, at).tab.index)).toEqual([0, 1, 0]);
  const paid = W.ICache.getGold();
  expect(paid >= 60 && paid <= 300).toBe(true);
  play(REST);
  tap(screen.btn_yes);
  for (const at of [1, 2, 3]) tap(box(screen, at));
  play(REST);
  tap(screen.btn_yes);
  for (const at of [5, 6, 7]) tap(box(screen, at));
  expect([box(screen, 7).lab_value.text, screen.tab.index]).toEqual(['100', 2]);
  play(REST);
  tap(screen.btn_no);
  tap(screen.btn_no);
  play(1500);
  expect([closed.mock.calls.length, root.children.length, clock.pending]).toEqual([1, 0, 0]);
});

test('a video opens its box once, even if the player has closed the screen', () => {
  SwitchM0.checked_video = 1;
  const videos = startShell(true);
  const payments = vi.spyOn(W.ICache, 'addGold');
  const screen = open();
  const [first, second] = screen.isVideos.flatMap((isVideo, at) => (isVideo ? [at] : []));
  tap(box(screen, first));
  tap(box(screen, first));
  videos[0](WATCHED);
  // A second tap in the moment before the box opens.
  tap(box(screen, first), 60);
  videos[1](WATCHED);
  play(300);
  expect([payments.mock.calls.length, screen.key, box(screen, first).tab.index]).toEqual([1, 3, 0]);
  tap(box(screen, second));
  tap(screen.btn_no);
  videos[2](WATCHED);
  play(1000);
  expect([payments.mock.calls.length, screen.disposed]).toEqual([2, true]);
  payments.mockRestore();
});

test('keys from a video open boxes even if the player has closed the screen', () => {
  const videos = startShell(true);
  const payments = vi.spyOn(W.ICache, 'addGold');
  const screen = open();
  for (const at of [0, 1, 2]) tap(box(screen, at));
  play(REST);
  tap(screen.btn_yes);
  tap(screen.btn_no);
  videos[0](WATCHED);
  expect([payments.mock.calls.length, screen.key]).toEqual([6, 0]);
  payments.mockRestore();
});

test('the game goes on if the chest screen can’t be loaded', () => {
  openChest();
  expect([root.children.length, closed.mock.calls.length]).toEqual([1, 0]);
  FGUI.closeAll();
  const find = vi.spyOn(packages, 'find').mockReturnValue(null);
  openChest();
  find.mockRestore();
  expect([root.children.length, closed.mock.calls.length]).toEqual([0, 1]);
});
