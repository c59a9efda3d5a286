import { expect, test } from 'vitest';
import * as Ad from '../index';
import { startOn } from '../testing/start-on';
import { startLayer } from '../testing/test-layer';
import { HostChannel } from './shared/host-channel';

const operation = expect.any(Function);
const CLUB = { gameClubButton: null, gameClubCallback: null, gameClub_num: 0 };

/** Members of channels that only code outside the advert layer uses. Fields are listed with their initial values. */
test.each([
  [
    'JD',
    Ad.JdCH,
    {
      initShareData: operation,
      shareData: null,
      openContext: null,
      share_start_time: 0,
      share_end_time: 0,
      share_num: 0,
    },
  ],
  ['WEIXIN', Ad.WxCH, { checkUpdate: operation, bannerAds: [], ...CLUB }],
  ['WX_CC', Ad.WxCC, CLUB],
  [
    'ZJ',
    Ad.TTCH,
    {
      gameRecorderManager: null,
      isRecording: false,
      recordingBeginTime: 0,
      recordingEndTime: 0,
      recordTime: 0,
      clipIndexList: [],
      videoPath: null,
      recordResp: null,
    },
  ],
  ['KUAI', Ad.KsCH, { gameRecorderManager: null, recordVideoID: null }],
  ['QQ', Ad.QQCH, { destroyBlockAd: operation, blockAd: null }],
  ['UC', Ad.UcCH, { addEventListener: operation, createInterstitialAd: operation }],
  ['MEIZU', Ad.MzCH, { getSystemInfo: operation, qg: null }],
  ['OPPO', Ad.OppoCH, { isShowToast: false, isCallback: false }],
  ['HUAWEI', Ad.HwCH, { isShowToast: false }],
])('%s has the members that callers use by name', (_name, channel, members) => {
  startLayer({ channel });
  expect(Ad.mainCH()).toMatchObject(members);
});

const ADVERT_FIELDS = [
  ...['videoAd', 'videoCallback', 'bannerAd', 'bannerAds', 'bannerAdt', 'banIndex', 'insertAd'],
  ...['customAd', 'customAds', 'gridAds', 'nativeAd', 'nativeAds', 'nativeIdIndex', 'gameBannerAd'],
  ...['gamePortalAd', 'gameDrawerAd', 'boxBannerAdId', 'boxBannerAd', 'drawerBoxAdId', 'drawerBoxAd'],
  ...['boxPortalAdId', 'boxPortalAd', 'boxAd', 'blockAd', 'blockAds', 'isDemoRpk'],
];

test('every channel that creates adverts has a field for each kind', () => {
  const missing = Object.values(Ad as Record<string, unknown>)
    .filter((each): each is Ad.ChannelClass => (each as Ad.ChannelClass)?.prototype instanceof HostChannel)
    .flatMap((channel) => {
      startLayer({ channel });
      return ADVERT_FIELDS.filter((name) => !(name in Ad.mainCH()));
    });
  expect(missing).toEqual([]);
});

/** Operations that each channel's `post_default` calls on the platform, in order. */
test.each([
  ['WEIXIN', Ad.WxCH, ['getSystemInfoSync', 'getLaunchOptionsSync', 'onShow', 'onShareAppMessage', 'onHide']],
  [
    'ZJ',
    Ad.TTCH,
    [
      ...['showFavoriteGuide', 'getSystemInfoSync', 'getLaunchOptionsSync', 'onShow'],
      ...['createRewardedVideoAd', 'getGameRecorderManager', 'getUpdateManager', 'onHide'],
    ],
  ],
  ['QQ', Ad.QQCH, ['getSystemInfoSync', 'getLaunchOptionsSync', 'onShow', 'getUpdateManager', 'onHide']],
  ['KUAI', Ad.KsCH, ['onHide', 'readyGo', 'createRewardedVideoAd', 'createMediaRecorder']],
  ['WEB_4399', Ad.Web4399CH, ['onShow', 'onHide']],
])('%s runs its default start, also in the debug modes', (_name, channel, asked) => {
  const { host } = startOn<InstanceType<Ad.ChannelClass>>(channel);
  Ad.Var.DebugWhite1 = true;
  host.calls.length = 0;
  Ad.mainCH().post_default();
  expect(host.calls.map(({ operation }) => operation)).toEqual(asked);
});
