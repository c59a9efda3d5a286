import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../../../display';
import { clock } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { root } from '../../../ui';
import { CacheData } from '../../data/cache-data';
import { restartApp, startNewPlayer } from '../../testing/new-player';
import { openScreen, play, prepareScreens, startShell, tap, WATCHED } from '../testing/screen-stage';
import { PRIZES, type Prize } from './prizes';
import { drawSpin, slotAt } from './spin';
import { TurntableUI } from './turntable-ui';

beforeAll(prepareScreens);
beforeEach(() => {
  FGUI.closeAll();
  startShell(false);
  W.ICache.setGold(0);
  CacheData.set('free_turn', 1);
  CacheData.set('turn_num', 0);
});

const LONGEST_SPIN = 8100;
/** Milliseconds until buttons that have just appeared react to touches. */
const REST = 600;
const state = () => [CacheData.get('free_turn'), CacheData.get('turn_num')];

test('only every third spin wins the best prize, and the wheel stops at the slot that was drawn', () => {
  const slots = new Set<number>();
  for (let i = 0; i < 300; i++) {
    for (const turns of [1, 2, 3]) {
      const { slot, angle, duration } = drawSpin(turns);
      expect([slotAt(angle), duration >= 4000 && duration <= 8000]).toEqual([slot, true]);
      if (turns === 3) expect(slot).toBe(5);
      else slots.add(slot);
    }
  }
  expect([...slots].sort()).toEqual([0, 1, 2, 3, 4]);
  expect([2675, 0, 30, 31, 329, 330].map(slotAt)).toEqual([3, 0, 0, 1, 5, 0]);
});

test('a spin pays once, and the wheel can’t be closed meanwhile', () => {
  const wheel = openScreen<TurntableUI>(TurntableUI);
  play(400);
  expect([wheel.tab.index, wheel.pr_tag.index, wheel.lbHint.text]).toEqual([0, 0, '3次之后必得最佳奖励']);
  tap(wheel.btn_free_start);
  play(100);
  tap(wheel.btn_start);
  tap(wheel.btn_close);
  expect([wheel.closing, W.ICache.getGold(), ...state()]).toEqual([false, 0, 0, 1]);
  play(LONGEST_SPIN);
  const prize = 1000 * (wheel.resultIndex + 1);
  expect([wheel.is_turn, W.ICache.getGold(), wheel.tab.index]).toEqual([false, prize, 1]);
  const lit = [0, 1, 2, 3, 4, 5].filter((slot) => wheel[`item${slot}` as 'item0'].getChild('light')!.visible);
  expect(lit).toEqual([wheel.resultIndex]);
  const rest = wheel.table.rotation % 360;
  play(REST);
  // Without a phone app, further spins are free.
  tap(wheel.btn_start);
  expect(wheel.table.rotation).toBe(rest);
  play(LONGEST_SPIN + REST);
  tap(wheel.btn_start);
  expect(wheel.lbHint.text).toBe('本次获得最佳奖励');
  const before = W.ICache.getGold();
  play(LONGEST_SPIN);
  expect([W.ICache.getGold() - before, ...state()]).toEqual([6000, 0, 0]);
  tap(wheel.btn_close);
  play(1500);
  expect([root.children.length, clock.pending]).toEqual([0, 0]);
});

test.each([
  ['the free spin', 1, 0],
  ['a spin for a video', 0, 1],
  ['the spin for the best prize', 0, 2],
])('%s pays once even if the app ends during it', (_, free_turn, turn_num) => {
  startNewPlayer();
  const before = W.ICache.getGold();
  CacheData.set('free_turn', free_turn);
  CacheData.set('turn_num', turn_num);
  const wheel = openScreen<TurntableUI>(TurntableUI);
  play(400);
  tap(wheel.btn_free_start);
  play(500);
  expect([wheel.is_turn, W.ICache.getGold()]).toEqual([true, before]);
  for (let start = 0; start < 2; start++) {
    restartApp();
    expect([W.ICache.getGold(), ...state()]).toEqual([
      before + 1000 * (wheel.resultIndex + 1),
      0,
      (turn_num + 1) % 3,
    ]);
  }
});

test('closing the wheel during a spin or a video doesn’t cost the player the prize', () => {
  const videos = startShell(true);
  const payments = vi.spyOn(W.ICache, 'addGold');
  const wheel = openScreen<TurntableUI>(TurntableUI);
  play(400);
  tap(wheel.btn_free_start);
  play(500);
  FGUI.closeAll();
  expect(payments.mock.calls).toEqual([[1000 * (wheel.resultIndex + 1)]]);
  const again = openScreen<TurntableUI>(TurntableUI);
  play(400);
  tap(again.btn_start);
  tap(again.btn_close);
  play(400);
  videos[0](WATCHED);
  expect([payments.mock.calls.length, ...state(), again.disposed]).toEqual([2, 0, 2, true]);
  payments.mockRestore();
});

test.each(['a spin', 'leaving in mid-spin', 'ending the app in mid-spin'])('an item is won by %s', (way) => {
  startNewPlayer();
  CacheData.set('free_turn', 1);
  const itemWheel = (item: number) => PRIZES.map((): Prize => ({ kind: 'item', amount: 1, item }));
  const count = () => W.ItemBox.getUserBoxItem(W.ItemBox.getItemByID(4)).num;
  TurntableUI.prizes = itemWheel(4);
  const before = [W.ICache.getGold(), count()];
  const wheel = openScreen<TurntableUI>(TurntableUI);
  const look = () => [wheel.item2.getChild('ivAward')!.icon, wheel.item2.getController('item_type')!.index];
  expect(look()).toEqual(['ui://Icon/Player4', 1]);
  play(400);
  tap(wheel.btn_free_start);
  play(500);
  TurntableUI.prizes = PRIZES;
  if (way === 'a spin') {
    play(LONGEST_SPIN + 800);
    expect(look()).toEqual(['ui://Turntable/t3', 0]);
  }
  if (way === 'ending the app in mid-spin') restartApp();
  FGUI.closeAll();
  expect([W.ICache.getGold(), count()]).toEqual([before[0], before[1] + 1]);
});

test('a late reply to an earlier video gives another spin', () => {
  const videos = startShell(true);
  const payments = vi.spyOn(W.ICache, 'addGold');
  CacheData.set('free_turn', 0);
  const wheel = openScreen<TurntableUI>(TurntableUI);
  play(400);
  tap(wheel.btn_start);
  play(30_000);
  stage.fire('down');
  tap(wheel.btn_start);
  videos[1](WATCHED);
  play(500);
  videos[0](WATCHED);
  expect([payments.mock.calls.length, wheel.is_turn]).toEqual([1, true]);
  play(LONGEST_SPIN);
  expect([payments.mock.calls.length, wheel.is_turn]).toEqual([2, false]);
  payments.mockRestore();
});
