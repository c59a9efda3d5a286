import { expect, test, vi } from 'vitest';
import { sounds } from '../../engine';
import * as W from '../../framework';
import * as Ad from '../index';
import { type FakeHost, refuse, settle, succeed } from '../testing/fake-host';
import { startOn } from '../testing/start-on';
import { passTo, startLayer } from '../testing/test-layer';
import { type Step, VideoPlayer } from '../testing/video-player';

const { onError, onFail, onSuccess, onLoad } = Ad.AdResult;

test.each([
  ['WxCH', Ad.WxCH, true],
  ['WxVideo', Ad.WxVideo, true],
  ['JdCH', Ad.JdCH, true],
  ['KsCH', Ad.KsCH, onSuccess],
  ['QQCH', Ad.QQCH, onSuccess],
  ['TTCH', Ad.TTCH, onSuccess],
  ['BLCH', Ad.BLCH, onSuccess],
  ['AlipayCH', Ad.AlipayCH, onSuccess],
  ['Web4399CH', Ad.Web4399CH, onFail],
  ['UcCH', Ad.UcCH, onError],
  ['MzCH', Ad.MzCH, onError],
  ['Web360CH', Ad.Web360CH, onError],
  ['WxCC', Ad.WxCC, onError],
  ['TTHWCH', Ad.TTHWCH, onError],
] as const)('without a platform object %s answers a video request with %s', (_name, kind, expected) => {
  startLayer({ channel: kind });
  const answer = vi.fn();
  Ad.mainCH().showVideoAd(answer);
  expect(answer.mock.calls).toEqual([[expected]]);
});

/** Channels that mute the game during a video. */
const MUTING = ['WxCH', 'VivoCH', 'Web4399CH'];

/** Channels that try twice to show a video, so that an error event alone doesn't end the request. */
const TRY_TWICE = ['WxCH', 'WxVideo', 'Web360CH'] as const;
const TRY_ONCE = [
  ...(['QQCH', 'TTCH', 'KsCH', 'UcCH', 'MzCH', 'BLCH', 'AlipayCH', 'JdCH'] as const),
  ...(['OppoCH', 'VivoCH', 'HwCH', 'XMCH', 'HonorCH'] as const),
];
const ADVERTS = [...TRY_TWICE, ...TRY_ONCE];
const TELL_OPENING = [...ADVERTS, 'Web4399CH'] as const;
const TELL_REFUSAL = [...TELL_OPENING, 'WxCC', 'TTHWCH'] as const;
const ALL = [...TELL_REFUSAL, 'Android233CH', 'IOSKsCH', 'AndroidKs'] as const;

/** Each row: channels, steps of a video, how often the player is rewarded, and how often the request fails. */
const FATES: [readonly (typeof ALL)[number][], string, number, number][] = [
  [ALL, 'request open watch', 1, 0],
  [ALL, 'request open close', 0, 1],
  [TRY_ONCE, 'request error', 0, 1],
  [TELL_REFUSAL, 'refuse request load', 0, 1],
  [ALL, 'throw request load', 0, 1],
  [ADVERTS, 'request open error watch', 1, 0],
  [ALL, 'request open watch watch', 1, 0],
  [ALL, 'request open touch', 0, 1],
  [ALL, 'request open touch watch', 1, 1],
  [TELL_OPENING, 'request request open watch', 1, 1],
  [TELL_OPENING, 'request load refuse request open watch', 1, 1],
  [TELL_OPENING, 'request open refuse request watch', 1, 1],
  [TELL_OPENING, 'request touch open watch', 1, 1],
  [TELL_OPENING, 'request touch open touch', 0, 1],
];

test.each(FATES.flatMap(([platforms, ...fate]) => platforms.map((platform) => [platform, ...fate] as const)))(
  '%s: the video "%s" is rewarded %i times and fails %i times, and the game goes on',
  async (platform, fate, paid, failed) => {
    const video = new VideoPlayer((Ad as Record<string, unknown>)[platform] as Ad.ChannelClass);
    const { Global } = video.layer;
    let isOpen = false;
    for (const step of fate.split(' ') as Step[]) {
      await video[step]();
      isOpen = step === 'open' || (isOpen && !['watch', 'close', 'touch'].includes(step));
      if (isOpen) expect([Global.pause, sounds.muted]).toEqual([true, MUTING.includes(platform)]);
    }
    // Some channels try a second time to show the video: leave time for that.
    await video.pass(5000);
    expect([video.paid, video.failed, Global.pause, sounds.muted]).toEqual([paid, failed, false, false]);
    expect(video.host.argsOf('reportAd').length).toBeLessThanOrEqual(1);
    video.recover();
    // If the channel wasn't notified that the previous video ended, the first tap may only end that request.
    for (let tap = 0; tap < 2 && video.paid === paid; tap++) {
      await video.request();
      await video.open();
      await video.watch();
    }
    expect([video.paid, Global.pause, sounds.muted]).toEqual([paid + 1, false, false]);
  },
);

const closing = (event: string, result?: unknown) => (advert: FakeHost) => advert.fire(event, result);

/** Fires an error during a video that is then watched to its end. The error must not end the request. */
const errorThenWatched = (advert: FakeHost) => {
  advert.fire('Error', { errCode: 1 });
  advert.fire('Close', { isEnded: true });
};

/** Each row: channel, the platform's function that creates the video, a function that ends it, expected result. */
test.each([
  ['KsCH', Ad.KsCH, 'createRewardedVideoAd', closing('Close', { isEnded: true }), onSuccess],
  ['KsCH', Ad.KsCH, 'createRewardedVideoAd', closing('Close', { isEnded: false }), onFail],
  ['QQCH', Ad.QQCH, 'createRewardedVideoAd', closing('Close', { isEnded: true }), onSuccess],
  ['QQCH', Ad.QQCH, 'createRewardedVideoAd', errorThenWatched, onSuccess],
  ['TTCH', Ad.TTCH, 'createRewardedVideoAd', closing('Close', { isEnded: false }), onFail],
  ['UcCH', Ad.UcCH, 'createRewardVideoAd', closing('Close', { isEnded: true }), onSuccess],
  ['Web360CH', Ad.Web360CH, 'createRewardedVideoAd', closing('Close'), onFail],
  ['BLCH', Ad.BLCH, 'createRewardedVideoAd', closing('Close'), onSuccess],
  ['AlipayCH', Ad.AlipayCH, 'createRewardedAd', closing('Close'), onSuccess],
  ['AlipayCH', Ad.AlipayCH, 'createRewardedAd', closing('Close', { isEnded: false }), onFail],
  ['MzCH', Ad.MzCH, 'createRewardedVideoAd', closing('Rewarded'), onSuccess],
  ['MzCH', Ad.MzCH, 'createRewardedVideoAd', closing('Close'), onFail],
  ['JdCH', Ad.JdCH, 'createRewardedAd', closing('Close', { isCompleted: true }), onSuccess],
  ['JdCH', Ad.JdCH, 'createRewardedAd', closing('Close', {}), onFail],
  ['JdCH', Ad.JdCH, 'createRewardedAd', closing('Error'), onError],
] as const)('%s: the end of a video is reported once', async (_name, kind, maker, end, expected) => {
  const show = (options?: { success?: () => void }) => {
    options?.success?.();
    return Promise.resolve();
  };
  const { host, Global } = startOn<InstanceType<Ad.ChannelClass>>(kind, { show });
  const answers: unknown[] = [];
  Ad.showVideoAd(
    () => answers.push(onSuccess),
    (answer) => answers.push(answer),
  );
  await settle();
  expect([answers, Global.pause]).toEqual([[], true]);
  const find = (from: FakeHost): FakeHost[] => [from, ...from.made.flatMap(find)];
  const advert = find(host)
    .filter((each) => each.maker === maker)
    .at(-1)!;
  advert.fire('Load');
  end(advert);
  advert.fire('Close', { isEnded: true, isCompleted: true });
  expect([answers, Global.pause]).toEqual([[expected], false]);
});

test('a muted game is still muted after a video', async () => {
  for (const platform of [Ad.WxCH, Ad.VivoCH, Ad.Web4399CH]) {
    sounds.muted = true;
    const video = new VideoPlayer(platform);
    for (const step of ['request', 'open', 'watch'] as const) await video[step]();
    expect([video.paid, sounds.muted]).toEqual([1, true]);
  }
  sounds.muted = false;
});

test.each([
  ['QQCH', Ad.QQCH],
  ['VivoCH', Ad.VivoCH],
] as const)('a second tap while the video of %s loads waits with the first', async (_name, kind) => {
  const load = vi.fn(() => Promise.resolve());
  const { host } = startOn<InstanceType<Ad.ChannelClass>>(kind, { load });
  load.mockClear();
  const paid = [vi.fn(), vi.fn()];
  for (const each of paid) Ad.showVideoAd(each);
  host.last('createRewardedVideoAd').fire('Load');
  await settle();
  host.last('createRewardedVideoAd').fire('Close', { isEnded: true });
  expect([load.mock.calls.length, ...paid.map(({ mock }) => mock.calls.length)]).toEqual([1, 0, 1]);
});

test('a video that was replaced by a later one isn’t shown, and its errors are ignored', () => {
  const { host } = startOn(Ad.MzCH);
  Ad.showVideoAd();
  passTo(5000);
  Ad.showVideoAd();
  const videos = host.made.filter(({ maker }) => maker === 'createRewardedVideoAd');
  videos[0].fire('Error');
  for (const video of videos) video.fire('Load');
  expect(videos.map((video) => video.argsOf('show').length)).toEqual([0, 1]);
});

test.each([
  [{ code: 10_001 }, onSuccess],
  [{ code: 10_002 }, onError],
  [undefined, onError],
  [null, onError],
])('the page around the game ends a video with %j', (result, expected) => {
  const { host, channel } = startOn(Ad.Web4399CH);
  const answer = vi.fn();
  channel.showVideoAd(answer);
  const hear = host.argsOf('playAd')[0][0] as (result?: object | null) => void;
  hear({ code: 10_000 });
  hear(result);
  expect(answer.mock.calls).toEqual([[onLoad], [expected]]);
});

test('if two requests share a video, the later gets the reward and the earlier fails at the end', async () => {
  for (const [kind, maker] of [
    [Ad.BLCH, 'createRewardedVideoAd'],
    [Ad.MzCH, 'createRewardedVideoAd'],
  ] as const) {
    const { host, Global } = startOn<InstanceType<Ad.ChannelClass>>(kind);
    const heard: string[] = [];
    for (const name of ['first', 'second']) {
      Ad.showVideoAd(
        () => heard.push(`${name} paid`),
        () => heard.push(`${name} failed`),
      );
    }
    await settle();
    expect([heard, Global.pause]).toEqual([[], true]);
    const video = host.last(maker);
    video.fire('Rewarded');
    video.fire('Close', { isEnded: true });
    expect([heard, Global.pause]).toEqual([['second paid', 'first failed'], false]);
  }
});

test('a video that fails to show is loaded and shown again', async () => {
  const shows = [refuse(), succeed()];
  const { channel, host } = startOn(Ad.Web360CH, { show: () => shows.shift()!({} as never) });
  const answer = vi.fn();
  channel.showVideoAd(answer);
  await settle();
  expect(answer).not.toHaveBeenCalled();
  host.last('createRewardedVideoAd').fire('Close', { isEnded: true });
  expect(answer.mock.calls).toEqual([[onSuccess]]);
});

test('JD uses its advert units in turn from the second on, and accepts one tap a second', () => {
  const { host, channel } = startOn(Ad.JdCH);
  channel.advTimerId = ['a', 'b'];
  const second = vi.fn();
  channel.showVideoAd(() => {});
  passTo(999);
  channel.showVideoAd(second);
  expect(second).not.toHaveBeenCalled();
  host.last('createRewardedAd').fire('Close', {});
  channel.showVideoAd(second);
  expect(second.mock.calls).toEqual([[onError]]);
  passTo(1000);
  channel.showVideoAd(() => {});
  expect(host.argsOf('createRewardedAd')).toMatchObject([[{ advTimerId: 'b' }], [{ advTimerId: 'a' }]]);
});

test.each([Ad.KsCH, Ad.TTCH, Ad.TTHWCH])(
  '%o has a minimum interval between interstitials, except for forced ones',
  (kind) => {
    const overseas = { advertising: { showInterstitial: (done: () => void) => done() } };
    const { channel } = startOn<InstanceType<Ad.ChannelClass>>(kind);
    Object.assign(globalThis, { overseas });
    // Some channels don't set the start time of the session themselves.
    Ad.Var._Global!.go_game_time = 5000;
    const at = (time: number, force?: boolean) => {
      const answer = vi.fn();
      passTo(time);
      channel.showInterstitialAd(answer, force);
      return answer.mock.calls[0]?.[0] === false;
    };
    const refused = [at(29_999), at(29_999, true), at(30_000), at(59_999), at(60_000)];
    const counted = kind === Ad.TTHWCH ? [true, false, true, false, true] : [true, false, false, true, false];
    expect(refused).toEqual(counted);
  },
);

test('QQ counts a share after three to five seconds away', () => {
  const { host, channel } = startOn(Ad.QQCH);
  const counted = [2999, 3000, 5000, 5001].map((away) => {
    const answer = vi.fn();
    passTo(0);
    channel.share(answer);
    passTo(away);
    host.fire('Show');
    return answer.mock.lastCall![0];
  });
  expect(counted).toEqual([false, true, true, false]);
});

test('QQ’s share menu has a title and picture, and its lower block advert is placed above the edge', () => {
  const { host } = startOn(Ad.QQCH);
  const card = host.argsOf('onShareAppMessage').at(-1)![0] as () => object;
  expect(card()).toEqual({ title: Ad.Param.QQ.shareTitle, imageUrl: Ad.Param.QQ.shareImage });
  const [bottom, left] = host.made.filter(({ maker }) => maker === 'createBlockAd');
  bottom.fire('Resize', { width: 440, height: 100 });
  left.fire('Resize', { width: 440, height: 100 });
  expect(Reflect.get(bottom.object, 'style')).toEqual({ left: 100, top: 1008 });
  expect(Reflect.get(left.object, 'style')).toEqual({});
});

test('banner units are used in turn, starting with the second', () => {
  const { host, channel } = startOn(Ad.UcCH);
  channel.bannerId = ['a', 'b', 'c'];
  for (let i = 0; i < 4; i++) channel.resetBannerAd();
  expect(
    host.argsOf('createBannerAd').map(([options]) => (options as { adUnitId: string }).adUnitId),
  ).toEqual(['b', 'c', 'a', 'b']);
});

test('ALIPAY keeps one interstitial ready; when one closes, all its callers are notified', () => {
  const { host, channel } = startOn(Ad.AlipayCH);
  const closed = [vi.fn(), vi.fn()];
  for (const each of closed) channel.showInterstitialAd(each);
  host.last('createInterstitialAd').fire('Close');
  expect(closed.map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(host.argsOf('createInterstitialAd')).toHaveLength(2);
});

test('ALIPAY tries each banner unit once, until the game requests a banner again', () => {
  const { host, channel, SwitchM0 } = startOn(Ad.AlipayCH);
  SwitchM0.game_banner = 1;
  channel.bannerId = ['a', 'b'];
  const made = () => host.argsOf('createBannerAd').length;
  const failAll = () => {
    for (let i = 0; i < 5; i++) host.last('createBannerAd').fire('Error');
  };
  failAll();
  expect(made()).toBe(2);
  channel.destroyBannerAd();
  channel.showBannerAd();
  failAll();
  expect(made()).toBe(4);
});

test.each([
  ['HwCH', Ad.HwCH, 'Close'],
  ['XMCH', Ad.XMCH, 'Close'],
  ['AlipayCH', Ad.AlipayCH, 'Error'],
] as const)('events of a replaced banner on %s don’t affect the next one', (_name, kind, event) => {
  const { host, channel, SwitchM0 } = startOn<InstanceType<Ad.ChannelClass>>(kind);
  SwitchM0.game_banner = 1;
  channel.showBannerAd();
  const former = host.last('createBannerAd');
  channel.destroyBannerAd();
  channel.showBannerAd();
  const next = host.last('createBannerAd');
  former.fire(event, { isEnded: true });
  expect([host.last('createBannerAd') === next, next.argsOf('destroy')]).toEqual([true, []]);
});

test('Douyin creates a banner at most every ten seconds, and shows it on tall screens only', () => {
  const { host, channel, SwitchM0 } = startOn(Ad.TTCH);
  SwitchM0.game_banner = 1;
  const ready = vi.fn();
  passTo(9999);
  channel.createBannerAd(ready);
  expect([ready.mock.calls.length, host.argsOf('createBannerAd').length]).toEqual([1, 1]);
  passTo(10_000);
  channel.createBannerAd(ready);
  const banner = host.last('createBannerAd');
  expect(host.argsOf('createBannerAd')).toHaveLength(2);
  channel.showBannerAd();
  expect(banner.argsOf('show')).toHaveLength(0);
  Ad.Var._Global!.isX = () => true;
  channel.showBannerAd();
  expect(banner.argsOf('show')).toHaveLength(1);
});

test('Douyin’s button to other games scales with the screen’s width in both orientations', () => {
  const { host, channel } = startOn(Ad.TTCH);
  Object.assign(globalThis, { screenOrientation: 'landscape', devicePixelRatio: 2 });
  Object.assign(document, { querySelector: () => ({ width: 1280, height: 640 }) });
  channel.createBtnMoreGame('more.png', 80, 60);
  const style = { top: 450, width: 80, height: 60 };
  expect(host.argsOf('createMoreGamesButton')).toMatchObject([[{ style }]]);
});

test('a recording can be shared if it has at least five seconds, and is cut to its clips', () => {
  const { host, channel, Global } = startOn(Ad.TTCH, {
    recordClip: succeed({ index: 4 }),
    clipVideo: succeed({ videoPath: 'clips.mp4' }),
    shareAppMessage: succeed(),
  });
  const recorder = host.last('getGameRecorderManager');
  const record = (length: number) => {
    passTo(0);
    channel.startGameRecorderManager();
    recorder.fire('Start');
    channel.recordClip();
    passTo(length);
    recorder.fire('Stop', { videoPath: 'all.mp4' });
  };
  const [shared, award] = [vi.fn(), vi.fn()];
  record(4999);
  Ad.onBtnRecordShare(shared, award);
  expect([host.argsOf('showToast').length, shared.mock.calls.length]).toEqual([1, 0]);
  record(5000);
  Ad.onBtnRecordShare(shared, award);
  Ad.onBtnRecordShare(shared, award);
  expect([shared.mock.calls.length, award.mock.calls.length, Global.share_award]).toEqual([2, 1, false]);
  expect(recorder.argsOf('clipVideo').at(-1)).toMatchObject([{ path: 'all.mp4', clipRange: [4] }]);
  expect(host.argsOf('shareAppMessage')[0]).toMatchObject([
    { channel: 'video', extra: { videoPath: 'clips.mp4', withVideoId: true } },
  ]);
});

test('Kuaishou’s pages show their errors as messages, and its recorded clips end by themselves', () => {
  const { host, channel } = startOn(Ad.KsCH, { jumpToGameClub: refuse({ code: -100010 }) });
  Ad.jumpToGameClub();
  expect(host.argsOf('showToast')).toMatchObject([[{ title: '游戏圈未开通' }]]);
  channel.getGameRecorderManager();
  const recorder = host.last('createMediaRecorder');
  channel.recordClip();
  passTo(5000);
  expect(recorder.argsOf('pause')).toHaveLength(1);
  channel.recordClip();
  channel.stopGameRecorderManager();
  passTo(20_000);
  expect(recorder.argsOf('pause')).toHaveLength(1);
});

test('MEIZU shares a card from the game’s list, and nothing if the list is empty', () => {
  const { host, channel } = startOn(Ad.MzCH, { shareAppMessage: succeed() });
  const answer = vi.fn();
  channel.share(answer);
  expect(host.argsOf('shareAppMessage')).toHaveLength(0);
  W.OperationManager.shareData = [W.ShareDB.creatByJson({ id: 2, en: 1, img: 'a.jpg', t: '来' })];
  channel.share(answer, 'video');
  W.OperationManager.shareData = null;
  expect(host.argsOf('shareAppMessage')).toMatchObject([[{ title: '来', channel: 'video', extra: {} }]]);
  expect(answer.mock.calls).toEqual([[true]]);
});

test('an update is installed when the player agrees', () => {
  const { host } = startOn(Ad.TTCH, { showModal: succeed({ confirm: true }) });
  const manager = host.last('getUpdateManager');
  manager.fire('UpdateReady');
  expect(manager.argsOf('applyUpdate')).toHaveLength(1);
});
