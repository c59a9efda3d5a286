import { beforeEach, expect, test, vi } from 'vitest';
import * as Ad from '../index';
import { startNoted } from '../testing/noted-channel';
import { passTo } from '../testing/test-layer';

const { CH } = Ad;
const pacing = Ad.switchManager();

beforeEach(() => {
  pacing.interstitial_time = 0;
  vi.restoreAllMocks();
});

const TOLD = ['showInterstitialAd', 'fn'];
const PLAIN = ['showInterstitialAd'];
const ON = { normal_screen: 1, normal_screen_other: 1 };
const CUSTOM = { ...ON, show_screen_custom: 1 };

test.each([
  [CH.Android_KS, 1, ON, [], 0],
  [CH.ZJ, 1, {}, [], 1],
  [CH.ZJ, 2, { normal_screen: 1 }, [], 1],
  [CH.ZJ, 1, ON, [TOLD], 0],
  [CH.KUAI, 1, ON, [[...TOLD, true]], 0],
  [CH.KUAI, 1, { normal_screen: 2 }, [[...TOLD, false]], 0],
  [CH.KUAI, 2, ON, [[...TOLD, false]], 0],
  [CH.VIVO, 2, ON, [[...TOLD, false]], 0],
  [CH.VIVO, 1, CUSTOM, [['createCustomAd', 0, 669, 1, 0, true, 'fn', false]], 0],
  [CH.OPPO, 1, CUSTOM, [['createCustomAds', 1, { left: 105, top: 797, width: 640 }, true, null, false]], 0],
  [CH.WEIXIN, 1, ON, [TOLD], 0],
  [CH.WEIXIN, 2, ON, [], 1],
  [CH.IOS_KESHENG, 2, ON, [['showInterstitialAd', null, 2]], 0],
  [CH.Android_233, 1, ON, [['showFullVideoAd']], 0],
  [CH.Android_233, 2, {}, [], 1],
  [CH.XIAOMI, 1, ON, [PLAIN], 0],
  [CH.XIAOMI, 2, ON, [['createCustomAd', 0, 430, 0, 0, true, 'fn', false]], 0],
  [CH.HUAWEI, 2, ON, [], 1],
  [CH.HONOR, 1, ON, [PLAIN], 0],
  [CH.HONOR, 2, ON, [], 1],
] as const)('platform %i, scene %i, %j: %j', (h, kind, switches, expected, refusals) => {
  const { calls, SwitchM0 } = startNoted(h);
  Object.assign(SwitchM0, switches);
  const done = vi.fn();
  pacing.showScreen(kind, done);
  expect(calls).toEqual([]);
  passTo(10);
  expect(calls).toEqual(expected);
  expect(done.mock.calls).toEqual(Array(refusals).fill([false]));
});

test('on WEIXIN, adverts after other scenes wait for the interval; results ignore it', () => {
  const { calls, SwitchM0 } = startNoted(CH.WEIXIN);
  Object.assign(SwitchM0, ON);
  const shown = [30_000, 59_999, 60_000].map((time) => {
    passTo(time);
    pacing.showScreen(1);
    pacing.showScreen(2);
    passTo(time + 10);
    return calls.splice(0).length;
  });
  expect(shown).toEqual([2, 1, 2]);
});

test('a native advert is passed to the game once, and only if there is one', () => {
  const { SwitchM0 } = startNoted(CH.HUAWEI, { createNativeAd: ['advert'] }, { adContent: {} });
  Object.assign(SwitchM0, ON, { fist_screen_time: 0 });
  const done = vi.fn();
  Ad.Var.onOpenNative = vi.fn();
  expect(pacing.is_show).toBe(false);
  passTo(40_000);
  pacing.showScreen(2, done);
  expect(pacing.is_show).toBe(true);
  passTo(40_010);
  pacing.showScreen(2, done);
  expect([vi.mocked(Ad.Var.onOpenNative).mock.calls, done.mock.calls]).toEqual([
    [['advert']],
    [[true], [false]],
  ]);
});

test.each([
  ['AD_1', 0, 0, false],
  ['AD_1', 1, 0.1, true],
  ['AD_1', 1, 0.11, false],
  ['AD_1', '1', 0.11, false],
  ['AD_1', [], 0.1, true],
  ['AD_1', 30, 0.3, true],
  ['AD_1', 30, 0.31, false],
  ['AD_2', 100, 0, false],
  ['AD_10', 1, 0.99, true],
  ['AD_10', '', 0, false],
  ['AD_10', 50, 0.51, false],
] as const)('gate %s at %j with draw %d: %s', (name, value, draw, passes) => {
  const { SwitchM0 } = startNoted(CH.Android_KS);
  Object.assign(SwitchM0, { [name]: value });
  vi.spyOn(Math, 'random').mockReturnValue(draw);
  expect(pacing[`random${name.replace('_', '')}Show` as 'randomAD1Show']()).toBe(passes);
});

test('the native app’s adverts are shown only if their gates allow it, but can always be hidden', () => {
  const { calls, SwitchM0 } = startNoted(CH.Android_KS);
  const request = () => {
    for (const index of [0, 1, 2]) {
      Ad.showInterstitialAdToKs(index);
      Ad.showFeedAdToKs(true, index);
    }
    Ad.showBannerAdToKs(true, 1);
    Ad.showFullVideAdToKs();
    return calls.splice(0);
  };
  expect(request()).toEqual([]);
  Ad.showFeedAdToKs(false, 1);
  Ad.showBannerAdToKs(false, 0);
  expect(calls.splice(0)).toEqual([
    ['showFeedAdToKs', false, 1],
    ['showBannerAd', false, 0],
  ]);
  Object.assign(SwitchM0, { AD_10: 1 });
  expect(request()).toEqual([
    ['showInterstitialAd', null, 0],
    ['showBannerAd', true, 1],
    ['showInterstitialAd', null, 0],
  ]);
  Object.assign(SwitchM0, { AD_0: 100, AD_1: 100, AD_2: 100, AD_6: 100, AD_7: 100 });
  expect(request()).toEqual([
    ['showInterstitialAd', null, 0],
    ['showFeedAdToKs', true, 0],
    ['showInterstitialAd', null, 1],
    ['showFeedAdToKs', true, 2],
    ['showBannerAd', true, 1],
    ['showFullVideoAd'],
  ]);
});

test('a double tap plays one video; an advert is due after every third closed screen', () => {
  const { SwitchM0 } = startNoted(CH.OPPO);
  const taps = [0, 1199, 1200].map((time) => {
    passTo(time);
    return pacing.showVideoAd();
  });
  SwitchM0.close_to_native = 3;
  expect(taps).toEqual([true, false, true]);
  expect([1, 2, 3, 4, 5, 6].map(() => pacing.closeToNative())).toEqual([0, 0, 1, 0, 0, 1]);
});

test('an icon advert that the player has closed is created again', () => {
  const showCustomAds = (_kind: number, _answer: unknown, _force: boolean, closed: () => void) => closed();
  const { calls } = startNoted(CH.OPPO, {}, { showCustomAds });
  pacing.showCustomIcon();
  expect(calls).toEqual([['createCustomAds', 0, { left: 5, top: 450, width: 300 }, false, null, false]]);
});
