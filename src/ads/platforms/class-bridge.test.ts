import { afterEach, expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import { type ClassBridge, NativeBridge } from '../channel/native-bridge';
import * as Ad from '../index';
import { startLayer } from '../testing/test-layer';

afterEach(() => {
  NativeBridge.classBridge = null;
});

/** Starts the game as in a native app. `asked` lists the app's methods that the game has called. */
function startApp(os: string, channel: Ad.ChannelClass) {
  const asked: string[] = [];
  const answers: ((text: string) => void)[] = [];
  const bridge: ClassBridge = {
    os,
    find: (name) => ({
      call: (method) => asked.push(`${name} ${method}`),
      callWithBack(answer, method, argument = '') {
        answers.push(answer);
        asked.push(`${name} ${method}${argument}`);
      },
    }),
  };
  NativeBridge.classBridge = bridge;
  const layer = startLayer({ channel });
  return { ...layer, asked, reply: (text: string) => answers.at(-1)!(text) };
}

test.each([
  ['{"value":"onVideoCompletion"}', Ad.AdResult.onSuccess],
  ['{"value":"onVideoAdReward"}', Ad.AdResult.onFail],
  ['null', Ad.AdResult.onFail],
  ['no JSON', Ad.AdResult.onFail],
])('a video to which the app replies %s ends with result %i', (text, result) => {
  for (const channel of [Ad.Android233CH, Ad.IOSKsCH]) {
    const { reply } = startApp('Conch-android', channel);
    const answer = vi.fn();
    Ad.mainCH().showVideoAd(answer);
    reply(text);
    expect(answer.mock.lastCall).toEqual([result]);
  }
});

test('without the app’s runtime a video fails at once', () => {
  for (const channel of [Ad.Android233CH, Ad.IOSKsCH]) {
    startLayer({ channel });
    const answer = vi.fn();
    Ad.mainCH().showVideoAd(answer);
    expect(answer.mock.calls).toEqual([[Ad.AdResult.onError]]);
  }
});

test('errors thrown by the app’s class are caught', () => {
  const broken = () => {
    throw new Error('app');
  };
  for (const find of [broken, () => ({ call: broken, callWithBack: broken })]) {
    for (const channel of [Ad.Android233CH, Ad.IOSKsCH]) {
      startLayer({ channel });
      NativeBridge.classBridge = { os: 'Conch-ios', find };
      Ad.vibrateShort();
      Ad.vibrateLong();
      Ad.IsOpenNativePrivacy();
      const answer = vi.fn();
      Ad.mainCH().showVideoAd(answer);
      expect(answer.mock.lastCall).toEqual([Ad.AdResult.onError]);
    }
  }
});

test('the interval between interstitials grows by a video’s length; methods with an argument end in a colon', () => {
  const { asked, reply } = startApp('Conch-ios', Ad.IOSKsCH);
  const refused = vi.fn();
  const at = (time: number) => {
    clock.wallClock = () => 5000 + time;
  };
  const channel = Ad.mainCH() as InstanceType<typeof Ad.IOSKsCH>;
  at(29_999);
  channel.showInterstitialAd(refused);
  at(30_000);
  channel.showInterstitialAd(refused, 2);
  channel.showVideoAd(() => {});
  at(50_000);
  reply('{}');
  at(79_999);
  channel.showInterstitialAd(refused);
  at(80_000);
  channel.showInterstitialAdToKs(1, 'home');
  channel.hideBannerAd();
  expect(refused.mock.calls).toEqual([[false], [false]]);
  expect(asked).toEqual([
    'JSBridge fetchInterstitialAd2',
    'JSBridge fetchRewardVideoAd',
    'JSBridge fetchInterstitialAd:{"index":1,"sceneName":"home"}',
    'JSBridge fetchBannerAd:{"isShow":false}',
  ]);
});
