import { describe, expect, it, test, vi } from 'vitest';
import { clock } from '../../../engine';
import * as Ad from '../../index';
import { FakeHost, settle } from '../../testing/fake-host';
import { startOn } from '../../testing/start-on';
import { passTo } from '../../testing/test-layer';

const { onError, onSuccess, onLoad } = Ad.AdResult;

test.each([Ad.OppoCH, Ad.VivoCH, Ad.HwCH])(
  '%o loads a video on request, and reports its result once',
  async (kind) => {
    const { host, channel } = startOn<InstanceType<Ad.ChannelClass>>(kind);
    const answer = vi.fn();
    const video = host.last('createRewardedVideoAd');
    channel.showVideoAd(answer);
    await settle();
    expect([answer.mock.calls, video.argsOf('show').length]).toEqual([[], 0]);
    video.fire('Load');
    await settle();
    video.fire('Close', { isEnded: true });
    video.fire('Error');
    expect(answer.mock.calls).toEqual([[onLoad], [onSuccess]]);
  },
);

test.each([Ad.OppoCH, Ad.VivoCH, Ad.HwCH, Ad.XMCH])(
  '%o shows one message if there is no video, whether the platform rejects, fires an error or both',
  async (kind) => {
    const refuseVideo = () => {
      host.last('createRewardedVideoAd').fire('Error', { errCode: 3 });
      return Promise.reject(new Error('no advert'));
    };
    const { host, channel } = startOn<InstanceType<Ad.ChannelClass>>(kind, {
      load: refuseVideo,
      show: refuseVideo,
    });
    passTo(2000);
    const answer = vi.fn();
    channel.showVideoAd(answer);
    await settle();
    expect([answer.mock.calls, host.argsOf('showToast').length]).toEqual([[[onError]], 1]);
  },
);

test('a second video request within 1200 ms fails, or is ignored while the first video runs', () => {
  const { host, channel } = startOn(Ad.HwCH);
  const second = vi.fn();
  channel.showVideoAd(() => {});
  passTo(1199);
  channel.showVideoAd(second);
  expect(second).not.toHaveBeenCalled();
  host.last('createRewardedVideoAd').fire('Error');
  channel.showVideoAd(second);
  expect(second.mock.calls).toEqual([[onError]]);
});

test('interstitials have a minimum interval, which forced ones ignore', () => {
  const { channel } = startOn(Ad.OppoCH);
  const at = (time: number, force?: boolean) => {
    const answer = vi.fn();
    passTo(time);
    channel.showInterstitialAd(answer, force);
    return answer.mock.calls[0]?.[0] !== false;
  };
  expect([at(10_000), at(31_000), at(51_000), at(52_000, true), at(61_000)]).toEqual([
    false,
    true,
    false,
    true,
    true,
  ]);
});

test('XIAOMI’s interval starts when the last advert closes', () => {
  const { host, channel } = startOn(Ad.XMCH);
  passTo(40_000);
  channel.showInterstitialAd();
  passTo(50_000);
  host.last('createInterstitialAd').fire('Close');
  const answers = [79_999, 80_000].map((time) => {
    const answer = vi.fn();
    passTo(time);
    channel.showInterstitialAd(answer);
    return answer.mock.calls;
  });
  expect(answers).toEqual([[[false]], []]);
});

test.each([
  [Ad.VivoCH, 1138, 100],
  [Ad.XMCH, 1138, 100],
  [Ad.XMCH, 1300, 140],
])('an advert of %o is lower on tall screens only: height %i, top edge %i', (kind, height, top) => {
  const { host, channel } = startOn<InstanceType<Ad.ChannelClass>>(kind);
  Object.assign(document, { querySelector: () => ({ width: 640, height }) });
  passTo(30_000);
  channel.createCustomAd(20, 100, 0, 40);
  expect(host.argsOf('createCustomAd')).toMatchObject([[{ style: { left: 20, top } }]]);
});

test('XIAOMI reports a view of a native advert that had to be loaded first, with or without a callback', () => {
  const { host, channel } = startOn(Ad.XMCH);
  channel.nativeId = ['a'];
  passTo(30_000);
  channel.showNativeAd();
  const native = host.last('createNativeAd');
  native.fire('Load', { adList: [{ adId: 7 }] });
  expect(native.argsOf('reportAdShow')).toEqual([[{ adId: '7' }]]);
});

test('XIAOMI loads the next video after the reward', () => {
  const heard: string[] = [];
  const load = () => {
    heard.push('load');
    host.last('createRewardedVideoAd')?.fire('Error');
  };
  const { host } = startOn(Ad.XMCH, { load });
  passTo(2000);
  Ad.showVideoAd(
    () => heard.push('paid'),
    () => heard.push('failed'),
  );
  host.last('createRewardedVideoAd').fire('Close', { isEnded: true });
  expect(heard).toEqual(['load', 'paid', 'load']);
});

test('VIVO has one banner at a time', () => {
  const { host, SwitchM0 } = startOn(Ad.VivoCH);
  SwitchM0.other_banner = 1;
  Ad.changeBanner();
  const banners = host.made.filter(({ maker }) => maker === 'createBannerAd');
  expect(banners.map((banner) => banner.argsOf('destroy').length)).toEqual([1, 0]);
});

test('HUAWEI shows the interstitial that has loaded, even if another was requested since', () => {
  const { host, channel } = startOn(Ad.HwCH);
  channel.showInterstitialAd(null, true);
  const first = host.last('createInterstitialAd');
  channel.showInterstitialAd(null, true);
  first.fire('Load');
  const shows = [first, host.last('createInterstitialAd')].map((advert) => advert.argsOf('show').length);
  expect(shows).toEqual([1, 0]);
});

test('a banner of XIAOMI that is hidden while it opens is destroyed, and the next one is shown', async () => {
  const { host, channel, SwitchM0 } = startOn(Ad.XMCH);
  SwitchM0.game_banner = 1;
  channel.showBannerAd();
  channel.hideBannerAd();
  await settle();
  expect(host.last('createBannerAd').argsOf('destroy').length).toBe(1);
  channel.showBannerAd();
  await settle();
  expect([host.argsOf('createBannerAd').length, channel.isBannerShow]).toEqual([2, true]);
});

describe('OPPO', () => {
  it.each([
    [1075, 0, 0],
    [1076, 1, 0],
    [1090, 1, 1],
  ])('creates in version %i %i portals and %i drawers', (platformVersionCode, portals, drawers) => {
    const { host, channel } = startOn(Ad.OppoCH, { getSystemInfoSync: () => ({ platformVersionCode }) });
    channel.createGamePortalAd();
    channel.createGameDrawerAd();
    const made = (maker: string) => host.argsOf(maker).length;
    expect([made('createGamePortalAd'), made('createGameDrawerAd')]).toEqual([portals, drawers]);
    channel.showGamePortalAd();
    expect(host.argsOf('showToast')).toHaveLength(portals ? 0 : 1);
  });

  it('vibrates once in 50 ms', () => {
    const { host, channel } = startOn(Ad.OppoCH);
    for (const time of [100, 140, 150]) {
      passTo(time);
      channel.vibrateShort();
    }
    expect(host.argsOf('vibrateShort')).toEqual([[{ type: 'medium' }], [{ type: 'medium' }]]);
  });

  it.each([
    [2, 2],
    ['3', 3],
    [11, 0],
    ['x', 0],
    [-1, 0],
  ])('plays, for %s videos requested by the launch link, %i in a row', (sent, played) => {
    const query = { oppo_type: '1', oppo_video_num: sent };
    const fail = () => {
      throw new Error('no video');
    };
    const { host, Global } = startOn(Ad.OppoCH, { getEnterOptionsSync: () => ({ query }), load: fail });
    for (let time = 1; time < 20; time++) passTo(time);
    expect([host.last('createRewardedVideoAd').argsOf('load').length, Global.ad_video_num]).toEqual([
      played,
      0,
    ]);
  });
});

test('VIVO’s portal reappears after the player has closed it, but not after the game has hidden it', () => {
  const { host, channel } = startOn(Ad.VivoCH);
  passTo(2000);
  const portal = host.last('createBoxPortalAd');
  portal.fire('Close');
  passTo(4000);
  expect(portal.argsOf('show')).toHaveLength(1);
  portal.fire('Close');
  channel.hideBoxPortalAd();
  passTo(9000);
  expect(portal.argsOf('show')).toHaveLength(1);
});

test('a click on a native advert first reports a view, once', () => {
  const { host, channel } = startOn(Ad.VivoCH);
  passTo(20_000);
  channel.createNativeAd();
  const native = host.last('createNativeAd');
  native.fire('Load', { adList: [{ adId: 7 }] });
  channel.clickNativeAd();
  channel.clickNativeAd();
  const reports = native.calls.filter(({ operation }) => operation.startsWith('report'));
  expect(reports.map(({ operation, args }) => [operation, args[0]])).toEqual([
    ['reportAdShow', { adId: '7' }],
    ['reportAdClick', { adId: '7' }],
    ['reportAdClick', { adId: '7' }],
  ]);
});

describe('HONOR', () => {
  const start = () => {
    const layer = startOn(Ad.HonorCH);
    return { ...layer, video: () => layer.host.last('createRewardedVideoAd') };
  };

  it('answers true once for a reward, and false to requests during the video', () => {
    const { channel, video } = start();
    video().fire('Load');
    const [first, second] = [vi.fn(), vi.fn()];
    channel.showVideoAd(first);
    channel.showVideoAd(second);
    video().fire('Reward');
    video().fire('Close');
    expect([first.mock.calls, second.mock.calls]).toEqual([[[true]], [[false]]]);
  });

  it.each([
    [{ errCode: 1 }, [1, 2, 3]],
    [{ errCode: 1004, subErrCode: 102009 }, [1, 1, 1]],
  ])('after the error %j loads as often as %j', (error, loads) => {
    const { video } = start();
    const seen = [999, 1000, 21_000].map((time) => {
      passTo(time);
      const count = video().argsOf('load').length;
      return count;
    });
    expect(seen).toEqual([1, 1, 1]);
    const fail = () => video().fire('Error', error);
    fail();
    const counts = [21_500, 22_000, 42_500].map((time) => {
      passTo(time);
      const count = video().argsOf('load').length;
      fail();
      return count;
    });
    expect(counts).toEqual(loads);
  });

  it('doesn’t reload a video that is still loading, however often the player taps', () => {
    const { host, channel } = start();
    const answer = vi.fn();
    for (let i = 0; i < 5; i++) channel.showVideoAd(answer);
    expect([answer.mock.calls.flat(), host.argsOf('createRewardedVideoAd').length]).toEqual([
      new Array(5).fill(false),
      1,
    ]);
  });

  it('loads a video again at the next tap if the last load got no answer', () => {
    const { channel, video } = start();
    const loads = [0, 19_999, 20_000].map((time) => {
      passTo(time);
      channel.showVideoAd(() => {});
      return video().argsOf('load').length;
    });
    expect(loads).toEqual([1, 1, 2]);
    video().fire('Load');
    channel.showVideoAd(() => {});
    expect(video().argsOf('show')).toHaveLength(1);
  });

  it('shows no expired video, and destroys idle adverts', () => {
    const { host, channel, video } = start();
    video().fire('Load');
    const old = video();
    passTo(50_000);
    channel.showVideoAd(() => {});
    expect([old.argsOf('destroy').length, video().argsOf('show').length]).toEqual([1, 1]);
    const interstitial = host.last('createInterstitialAd');
    // Fire the load event 9 ms after the start of a frame, as platforms can fire it at any time.
    const moment = clock.wallClock() + 9;
    clock.wallClock = () => moment;
    interstitial.fire('Load');
    passTo(52_000);
    video().fire('Close');
    const returned = [110_000, 110_016].map((time) => {
      passTo(time);
      return interstitial.argsOf('destroy').length;
    });
    expect(returned).toEqual([0, 1]);
  });

  it('loads an interstitial at most every 30 s, and lets the game go on without one', () => {
    const { host, channel } = start();
    const goOn = vi.fn();
    channel.showInterstitialAd(goOn);
    expect(goOn).toHaveBeenCalledTimes(1);
    passTo(30_000);
    channel.showInterstitialAd(goOn);
    const interstitial = host.last('createInterstitialAd');
    expect([goOn.mock.calls.length, interstitial.argsOf('show').length]).toEqual([1, 0]);
    interstitial.fire('Load');
    interstitial.fire('Close');
    expect([goOn.mock.calls.length, interstitial.argsOf('load').length]).toEqual([2, 1]);
  });

  it('keeps requesting interstitials, with its cooldown, while there are none', () => {
    const advert: FakeHost = new FakeHost({ load: () => advert.fire('Error') });
    startOn(Ad.HonorCH, { createInterstitialAd: () => advert.object });
    const begin = clock.wallClock();
    for (let frame = 0; frame < 600_000 / 16; frame++) {
      const time = begin + frame * 16;
      clock.wallClock = () => time;
      clock.begin();
      // Timers run at a different moment within each frame.
      clock.wallClock = () => time + ((frame * 7) % 16);
      clock.runTimers();
    }
    expect(advert.argsOf('load')).toHaveLength(20);
  });

  it('loads an interstitial that replaces one that was still loading', () => {
    const { host, channel } = start();
    const interstitial = () => host.last('createInterstitialAd');
    passTo(1000);
    interstitial().fire('Load');
    passTo(31_000);
    channel.showInterstitialAd();
    passTo(59_000);
    interstitial().fire('Close');
    passTo(60_000);
    const first = interstitial();
    // The interstitial was loaded a minute ago, so it is destroyed now, and a new one is created.
    passTo(61_000);
    channel.showInterstitialAd();
    const loads = [61_000, 90_000].map((time) => {
      passTo(time);
      return interstitial().argsOf('load').length;
    });
    expect([first.argsOf('load').length, first === interstitial(), loads]).toEqual([2, false, [0, 1]]);
  });

  it.each([
    ['is closed', 50_000, (advert: FakeHost) => advert.fire('Close')],
    ['is destroyed after too long on the screen', 62_000, () => {}],
  ])('lets the game go on when an interstitial %s', (_, time, end) => {
    const { host, channel } = start();
    const goOn = vi.fn();
    const interstitial = host.last('createInterstitialAd');
    passTo(1000);
    interstitial.fire('Load');
    passTo(40_000);
    channel.showInterstitialAd(goOn);
    passTo(50_000);
    expect([goOn.mock.calls.length, interstitial.argsOf('show').length]).toEqual([0, 1]);
    end(interstitial);
    passTo(time);
    expect(goOn).toHaveBeenCalledTimes(1);
  });

  it.each([
    ['fails at first', 30_000, (advert: FakeHost) => advert.fire('Error')],
    ['loads too late', 35_000, () => {}],
  ])('doesn’t show an interstitial that %s after the game has gone on', (_, time, end) => {
    const { host, channel } = start();
    const goOn = vi.fn();
    passTo(30_000);
    channel.showInterstitialAd(goOn);
    const interstitial = host.last('createInterstitialAd');
    expect(goOn).not.toHaveBeenCalled();
    end(interstitial);
    passTo(time);
    interstitial.fire('Load');
    expect([goOn.mock.calls.length, interstitial.argsOf('show').length]).toEqual([1, 0]);
  });
});
