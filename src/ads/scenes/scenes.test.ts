import { expect, test, vi } from 'vitest';
import * as Ad from '../index';
import { startNoted } from '../testing/noted-channel';
import { passTo } from '../testing/test-layer';

const { CH } = Ad;

const SIDES = { normalSingleCustomAd: 1, gameSingleCustomAd: 1 };
const BANNERS = { enter_game_banner: 1, other_banner: 1 };
const ICONS = { icon_normal: 1, icon_game: 1 };
const ICON = ['showCustomAds', 0, 'fn', true, 'fn'];
const HIDE = ['hideBannerAd'];
const SHOW = ['showBannerAd'];

const home = () => Ad.openSceneHome();
const other = () => Ad.openSceneOther(true, true, true, false);
const result = () => Ad.openSceneResult();
const game = () => Ad.onEnterGame();

/**
 * Scene, platform, remote switches, the call to test, and the platform operations that it causes within three seconds.
 */
const CASES: [string, Ad.CH, object, () => void, unknown[][]][] = [
  ['home', CH.Android_KS, BANNERS, home, []],
  ['home', CH.ZJ, {}, home, [SHOW]],
  ['home without a banner', CH.ZJ, {}, () => Ad.openSceneHome(null, false), [HIDE]],
  ['home', CH.VIVO, ICONS, home, [SHOW, ICON, ['showBoxPortalAd']]],
  ['home', CH.WEIXIN, SIDES, home, [['initBannerId']]],
  [
    'home',
    CH.WEIXIN,
    { ...SIDES, HorizontalBanner: 2, VerticalGridChance: 1 },
    () => Ad.openSceneHome(null, null, 0, 0, false, null),
    [['initBannerId'], ['hideCustomAdsWx', 1], ['hideCustomAdsWx', 3], ['hideCustomAdsWx', 5]],
  ],
  [
    'home',
    CH.QQ,
    { HorizontalBanner: 2, other_banner: 1 },
    home,
    [
      ['showBlockAd', 0],
      ['hideBlockAd', 2],
      ['hideBlockAd', 1],
    ],
  ],
  ['home', CH.XIAOMI, {}, home, [HIDE]],
  ['home', CH.WEB_360, {}, home, [['showShopWindow'], ['showInfoFlow']]],
  ['leaving home', CH.Android_KS, {}, () => Ad.closeSceneHome(), [HIDE]],
  ['leaving home', CH.XIAOMI, {}, () => Ad.closeSceneHome(false, true, false), [['hideBoxSuspendAd']]],
  ['another scene', CH.Android_KS, BANNERS, other, [SHOW]],
  ['another scene', CH.ALIPAY, BANNERS, () => Ad.openSceneOther(null), [HIDE]],
  ['another scene', CH.JD, BANNERS, () => Ad.openSceneOther(null), []],
  ['another scene', CH.XIAOMI, BANNERS, () => Ad.openSceneOther(false), [SHOW]],
  [
    'another scene',
    CH.QQ,
    SIDES,
    other,
    [
      ['showBlockAd', 2],
      ['showBlockAd', 1],
    ],
  ],
  [
    'leaving another scene',
    CH.QQ,
    SIDES,
    () => Ad.closeSceneOther(null, false, true),
    [
      ['hideBlockAd', 2],
      ['showBlockAd', 1],
    ],
  ],
  ['leaving another scene', CH.ALIPAY, {}, () => Ad.closeSceneOther(false), []],
  ['leaving another scene', CH.JD, {}, () => Ad.closeSceneOther(false), [SHOW]],
  [
    'leaving another scene',
    CH.OPPO,
    BANNERS,
    () => Ad.closeSceneOther(false, true, true, true, true),
    [['hideCustomAds', 1], ['hideCustomAds', 0], SHOW],
  ],
  ['a result', CH.Android_KS, BANNERS, result, []],
  [
    'a result',
    CH.WEIXIN,
    { EndCustom: 1, EndLevelCustom: 1, normal_screen: 1 },
    result,
    [['stopGameRecorder'], ['hideCustomAdWx'], ['showCustomAdWx', 0]],
  ],
  ['a result', CH.VIVO, BANNERS, result, [HIDE, ['hideBoxPortalAd'], ['showBoxBannerAd', 'fn'], SHOW]],
  ['a result', CH.XIAOMI, { normal_screen: 1 }, result, [HIDE, ['showInterstitialAd']]],
  ['a result', CH.HONOR, { showBoxBanner: 1 }, result, [HIDE, ['showBoxBannerAd']]],
  ['leaving a result', CH.OPPO, {}, () => Ad.closeSceneResult(false), [['hideBoxBannerAd'], SHOW]],
  ['a game', CH.Android_KS, {}, game, [HIDE]],
  ['a game', CH.JD, BANNERS, () => Ad.onEnterGame(true, null), []],
  ['a game', CH.JD, {}, () => Ad.onEnterGame(true, null), [HIDE]],
  ['a game', CH.OPPO, ICONS, game, [ICON, ['hideBoxSuspendAd'], HIDE]],
  ['a game', CH.ZJ, {}, game, [['stopGameRecorderManager'], HIDE, ['startGameRecorderManager']]],
  [
    'a game',
    CH.WEIXIN,
    { ...SIDES, ...BANNERS, HorizontalBanner: 1 },
    () => Ad.onEnterGame(false, null, false, true),
    [['stopGameRecorder'], ['showCustomAdWx', 2], ['hideCustomAdsWx', 3]],
  ],
];

test.each(CASES)('%s on platform %i with %j', (_scene, h, switches, run, expected) => {
  const { calls, SwitchM0 } = startNoted(h, { showBoxBannerAd: [false] });
  Object.assign(SwitchM0, switches);
  run();
  for (const time of [1000, 2000, 3000]) passTo(time);
  expect(calls.filter(([name]) => name !== 'createCustomAds')).toEqual(expected);
});

test('the home scene checks for a desktop icon twice; leaving it cancels all timers', () => {
  const { calls, SwitchM0, Global } = startNoted(CH.HUAWEI, { hasShortcutInstalled: [false] });
  const onShortcut = vi.fn();
  Global.is_game_back = true;
  Ad.openSceneHome(onShortcut);
  passTo(1000);
  expect([onShortcut.mock.calls, calls, Global.is_game_back]).toEqual([[[true], [true]], [SHOW], false]);
  SwitchM0.show_shortcut = 1;
  Ad.openSceneHome(onShortcut);
  Ad.closeSceneHome(false);
  passTo(5000);
  expect([onShortcut.mock.calls.slice(2), calls.slice(1)]).toEqual([
    [[false]],
    [['hasShortcutInstalled', 'fn']],
  ]);
});

test.each([
  ['closes', true],
  ['fails', false],
])('an advert on VIVO that %s after its result has closed shows no banner', (_how, shown) => {
  const { calls, SwitchM0 } = startNoted(CH.VIVO);
  Object.assign(SwitchM0, BANNERS, { normal_screen: 1, vivobanner: 1 });
  const showInterstitialAd = vi.fn();
  Object.assign(Ad.mainCH(), { showInterstitialAd });
  Ad.openSceneResult();
  passTo(1000);
  const answer = showInterstitialAd.mock.calls[0][0];
  if (shown) answer(true);
  Ad.closeSceneResult();
  calls.length = 0;
  answer(false);
  expect(calls).toEqual([]);
});

test('a box banner on VIVO that fails after its result has closed shows no banner', () => {
  const { calls, SwitchM0 } = startNoted(CH.VIVO);
  Object.assign(SwitchM0, BANNERS, { vivobanner: 0 });
  const showBoxBannerAd = vi.fn();
  Object.assign(Ad.mainCH(), { showBoxBannerAd });
  Ad.openSceneResult();
  Ad.closeSceneResult();
  calls.length = 0;
  showBoxBannerAd.mock.calls[0][0](false);
  expect(calls).toEqual([]);
});

test('the first interstitial is shown once in a session', () => {
  const { calls, SwitchM0 } = startNoted(CH.HONOR);
  SwitchM0.OpeningInt = 1;
  Ad.openSceneHome();
  passTo(1);
  Ad.openSceneHome();
  passTo(2);
  expect(calls).toEqual([SHOW, ['showInterstitialAd'], SHOW]);
});

test('in the debug modes no adverts are shown; leaving the home scene still hides them, and results are counted', () => {
  const { calls, Global } = startNoted(CH.JD);
  Ad.Var.DebugWhite1 = true;
  Ad.Var.isGaming = true;
  const onShortcut = vi.fn();
  Ad.openSceneHome(onShortcut);
  Ad.openSceneOther(true, true, true, true, 1, 1, 'shop');
  Ad.closeSceneOther();
  Ad.openSceneResult(true, true, true, onShortcut);
  Ad.closeSceneResult();
  expect([calls, Ad.Var.otherSceneName, Ad.Var.isGaming, Global.isResultNum]).toEqual([[], null, false, 1]);
  expect(onShortcut).not.toHaveBeenCalled();
  Ad.closeSceneHome();
  expect(calls).toEqual([HIDE]);
});

test.each([
  [CH.VIVO, true, { left: 0, top: 0 }],
  [CH.VIVO, false, {}],
  [CH.OPPO, true, { top: 0 }],
])('on platform %i the banner (during a game: %s) is created with the style %j', (h, inGame, style) => {
  const { calls, SwitchM0 } = startNoted(h);
  Ad.changeBanner(inGame, true);
  Object.assign(SwitchM0, BANNERS);
  Ad.changeBanner(inGame, true);
  expect(calls).toEqual([['createBannerAd', style], SHOW]);
});

test.each([
  [CH.KUAI, { installShortcut: [false] }, []],
  [CH.XIAOMI, { installShortcut: [false] }, [[false]]],
  [CH.HONOR, { hasShortcutInstalled: [true] }, [[true]]],
  [CH.HONOR, { hasShortcutInstalled: [false], installShortcut: [true] }, [[true]]],
])(
  'the "add to desktop" button on platform %i with the platform’s answers %j calls back with %j',
  (h, answers, told) => {
    startNoted(h, answers);
    const done = vi.fn();
    Ad.onBtnAdd(done);
    expect(done.mock.calls).toEqual(told);
  },
);

/** Starts a game after a video that ends with the result `end`. */
function startGame(end: Ad.AdResult, options: object = {}) {
  const heard: string[] = [];
  const note = (name: string) => () => heard.push(name);
  const showVideoAd = (answer: (result: Ad.AdResult) => void) => answer(end);
  const { SwitchM0, Global } = startNoted(CH.WEIXIN, {}, { showVideoAd });
  Object.assign(SwitchM0, { show_game_video: 1, show_game_video_fist: 1 });
  Ad.onStartGame({ onReward: note('reward'), onResume: note('resume'), onPause: note('pause'), ...options });
  return { heard, Global };
}

test.each([
  [Ad.AdResult.onSuccess, ['reward', 'resume'], 2],
  [Ad.AdResult.onFail, ['reward', 'resume'], 2],
  [Ad.AdResult.onError, ['resume'], 2],
  [Ad.AdResult.onLoad, ['pause'], 1],
])('a video before the game that ends with result %i calls %j', (end, expected, games) => {
  const { heard, Global } = startGame(end, { delay: 0 });
  expect([heard, Global.game_num]).toEqual([expected, games]);
});

test('opening the home scene before the game has started cancels the game', () => {
  const { heard, Global } = startGame(Ad.AdResult.onSuccess);
  passTo(199);
  Ad.openSceneHome();
  passTo(300);
  expect([heard, Global.game_num]).toEqual([[], 1]);
});
