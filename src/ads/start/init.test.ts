import { expect, test, vi } from 'vitest';
import { clock, page } from '../../engine';
import { attributionStarts } from '../attribution/milestones';
import * as Ad from '../index';
import { PLATFORM_NAMES } from '../testing/platform-names';
import { startLayer } from '../testing/test-layer';

test.each(['_Param', '_SwitchM0', '_Global'] as const)(
  'the start throws an error that names the missing settings class %s',
  (slot) => {
    startLayer();
    Ad.Var[slot] = null;
    expect(() => Ad.init(Ad.AndroidKs)).toThrow(`Ad.Var.${slot}未被赋值`);
  },
);

test('without the native app, `onSwitchComp` has run when `init` returns', () => {
  const onSwitchComp = vi.fn();
  const { Global, saved } = startLayer({
    shell: false,
    saved: { ks_ad_active: 1 },
    options: { onSwitchComp },
  });
  expect(onSwitchComp).toHaveBeenCalledOnce();
  expect(Global.go_game_time).toBe(5000);
  expect(saved.ks_ad_active).toBe(2);
  expect([Ad.isCh(14), Ad.getCh()]).toEqual([true, Ad.CH.Android_KS]);
});

test('the page’s orientation is set only when it has none', () => {
  startLayer();
  expect(globalThis).toMatchObject({ screenOrientation: 'sensor_portrait' });
  Object.assign(globalThis, { screenOrientation: '' });
  Ad.init(Ad.AndroidKs);
  expect(globalThis).toMatchObject({ screenOrientation: 'portrait' });
});

test('messages and vibration reach the native app; vibration depends on the player’s switch', () => {
  const { requests, Global } = startLayer();
  requests.length = 0;
  Ad.showToast('金币不足');
  Ad.showToast('格子已满', 'none', 500);
  Ad.vibrateShort();
  Global.shake_switch = 0;
  Ad.vibrateShort();
  expect(requests.map(({ action, args }) => [action, ...args])).toEqual([
    ['showToast', { title: '金币不足', time: 2000 }],
    ['showToast', { title: '格子已满', time: 500 }],
    ['getVibrate'],
  ]);
});

test('`showInterstitialAd` takes an index, or a callback and an index', () => {
  const { requests } = startLayer();
  requests.length = 0;
  const channel = Ad.mainCH() as Ad.AndroidKs;
  const answer = vi.fn();
  channel.showInterstitialAd();
  channel.showInterstitialAd(2);
  channel.showInterstitialAd(answer, 3);
  channel.showInterstitialAd(null, 1);
  requests[2].succeed({});
  expect(requests.map(({ args }) => args)).toEqual([
    [{ index: 0 }],
    [{ index: 2 }],
    [{ index: 3 }],
    [{ index: 1 }],
  ]);
  expect(answer).toHaveBeenCalledWith(false);
});

test('going to the background saves the time and calls `onHide`', () => {
  const onHide = vi.fn();
  startLayer({ options: { onHide } });
  page.set(true);
  expect(onHide).toHaveBeenCalledOnce();
  expect(Ad.Var.last_touch).toBe(5000);
});

test('in the native app the start reads no platform’s global, sends no request and starts no timer', () => {
  const get = () => {
    throw new Error('read');
  };
  for (const name of PLATFORM_NAMES) Object.defineProperty(globalThis, name, { get, configurable: true });
  const before = clock.pending;
  const later = vi.fn();
  vi.stubGlobal('queueMicrotask', later);
  const { sent, requests } = startLayer();
  vi.unstubAllGlobals();
  for (const name of PLATFORM_NAMES) Reflect.deleteProperty(globalThis, name);
  expect([sent, clock.pending - before, later.mock.calls]).toEqual([[], 0, []]);
  expect(requests.map(({ action }) => action)).toEqual(['requestCustomData']);
});

test('an error in one report doesn’t stop the others, and each gets the platform', () => {
  const later = vi.fn();
  vi.stubGlobal('queueMicrotask', later);
  const step = vi.fn();
  const broken = () => {
    throw new Error('reporter');
  };
  attributionStarts.unshift(broken, step);
  const { requests } = startLayer();
  attributionStarts.splice(0, 2);
  vi.unstubAllGlobals();
  expect(step.mock.calls).toEqual([[Ad.CH.Android_KS]]);
  expect(later.mock.calls[0][0]).toThrow('reporter');
  expect(requests).toHaveLength(1);
});
