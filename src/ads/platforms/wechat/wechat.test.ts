import { expect, test, vi } from 'vitest';
import { loader } from '../../../engine';
import * as W from '../../../framework';
import * as Ad from '../../index';
import { FakeHost, refuse, settle, succeed } from '../../testing/fake-host';
import { startOn } from '../../testing/start-on';
import { passTo, startLayer } from '../../testing/test-layer';
import type { WeixinChannel } from './weixin';

const startWechat = (reactions?: Record<string, unknown>, channel: Ad.ChannelClass = Ad.WxCH) =>
  startOn(channel as new () => WeixinChannel, reactions);

/** Requests a video that can't be shown at the first try. `heard` lists the results that the game gets. */
async function refusedVideo(channel?: Ad.ChannelClass) {
  const shows = [refuse(), succeed()];
  const show = () => (shows.shift() ?? succeed())({} as never);
  const layer = startWechat({ show }, channel);
  layer.host.made.length = 0;
  const heard: unknown[] = [];
  Ad.showVideoAd(
    () => heard.push('paid'),
    (answer) => heard.push(answer),
  );
  await settle();
  return { ...layer, heard, next: layer.host.last('createRewardedVideoAd') };
}

test.each([
  [(next: FakeHost) => next.fire('Load')],
  [(next: FakeHost) => next.fire('Error', { errCode: 1000 })],
  [() => passTo(5000)],
])(
  'a video that can’t open fails when the next unit has loaded or failed, or after five seconds',
  async (tell) => {
    const { heard, next, Global } = await refusedVideo();
    passTo(4999);
    expect([heard, Global.pause]).toEqual([[], false]);
    tell(next);
    next.fire('Error', { errCode: 1004 });
    passTo(9999);
    expect(heard).toEqual([Ad.AdResult.onError]);
  },
);

test('if no unit has an advert, a share earns the reward, however long it takes', async () => {
  for (const channel of [Ad.WxCH, Ad.WxVideo]) {
    const { host, heard, next } = await refusedVideo(channel);
    // `WxVideo` counts only every second share, so start as after the first.
    Object.assign(Ad.mainCH(), { share_num: 1 });
    next.fire('Error', { errCode: 1004 });
    await settle();
    passTo(60_000);
    expect(heard).toEqual([]);
    host.fire('Show');
    expect(heard).toEqual(['paid']);
    expect(host.argsOf('shareAppMessage')[0][0]).toMatchObject({
      query: expect.stringMatching('share_id=0'),
    });
  }
});

test('a share earns the reward also if the platform reports inside the call that it has no advert', async () => {
  const load = () => host.last('createRewardedVideoAd')?.fire('Error', { errCode: 1004 });
  const host = new FakeHost({ show: refuse(), load });
  startLayer({ channel: Ad.WxCH, globals: { wx: host.object } });
  const [paid, failed] = [vi.fn(), vi.fn()];
  Ad.showVideoAd(paid, failed);
  await settle();
  passTo(60_000);
  host.fire('Show');
  expect([paid.mock.calls.length, failed.mock.calls.length]).toEqual([1, 0]);
});

test('a share that does not count fails the video', async () => {
  const { host, heard, next, SwitchM0 } = await refusedVideo();
  SwitchM0.isShowShareNum = 2;
  next.fire('Error', { errCode: 1004 });
  host.fire('Show');
  expect(heard).toEqual([Ad.AdResult.onError]);
});

test('a second tap within a second is ignored; a watched video earns the reward and unmutes the game', async () => {
  const { host, channel } = startWechat();
  const [first, second, third] = [vi.fn(), vi.fn(), vi.fn()];
  channel.showVideoAd(first);
  passTo(999);
  channel.showVideoAd(second);
  passTo(1000);
  channel.showVideoAd(third);
  await settle();
  host.last('createRewardedVideoAd').fire('Close', { isEnded: true });
  expect([second.mock.calls, third.mock.calls]).toEqual([[], [[2], [1]]]);
});

test('failing banners try each unit once; opening the home scene starts with the first again', () => {
  const { host, channel } = startWechat();
  const banners = () => host.made.filter(({ maker }) => maker === 'createBannerAd');
  // Platforms may fire the same error more than once.
  for (const failed of [0, 0, 1]) banners()[failed].fire('Error');
  expect(banners()).toHaveLength(2);
  expect(banners().map((banner) => banner.argsOf('destroy').length)).toEqual([1, 0]);
  channel.initBannerId();
  channel.createBannerAd();
  expect(banners()).toHaveLength(3);
});

test('a banner that fires an error while it is destroyed doesn’t skip a unit', () => {
  const destroy = () => host.made.find(({ maker }) => maker === 'createBannerAd')!.fire('Error');
  const { host } = startWechat({ destroy });
  host.last('createBannerAd').fire('Error');
  expect(host.argsOf('createBannerAd')).toHaveLength(2);
});

test('custom adverts are placed by their slot; a slot without a position gets none', () => {
  const { host, channel } = startWechat();
  const styles = () => host.argsOf('createCustomAd').map(([options]) => (options as { style: object }).style);
  // At the start, one advert is created for each custom advert unit in the settings.
  expect(styles()).toHaveLength(3);
  channel.customId = ['a', 'b', 'c', 'd', 'e'];
  channel.createCustomAdWx(Ad.WxCustomAd.MultipleRight);
  expect(styles()).toHaveLength(3);
  channel.createCustomAdWx(Ad.WxCustomAd.MultipleRight, 5, 60, 0, true);
  expect(styles().at(-1)).toMatchObject({ left: 5, top: 60, width: 360 });
});

test('showing a destroyed custom advert creates it again', async () => {
  const { host, channel } = startWechat({ show: refuse({ errMsg: 'customAd has been destroyed' }) });
  const made = host.argsOf('createCustomAd').length;
  channel.showCustomAdWx(0);
  await settle();
  expect(host.argsOf('createCustomAd')).toHaveLength(made + 1);
});

test.each([
  ['2.9.0', 1],
  ['2.10.1', 0],
  ['2.10.2', 1],
])('platform version %s creates %i grid adverts', (SDKVersion, count) => {
  const { host, channel } = startWechat({ getSystemInfoSync: () => ({ SDKVersion }) });
  channel.gridId = ['grid'];
  channel.createGridAd();
  expect(host.argsOf('createGridAd')).toHaveLength(count);
});

test.each([
  [0, [true, true, true, true]],
  [1, [false, true, false, true]],
  [2, [false, false, false, false]],
])('with the switch at %i, four shares in a row count as %j', (rule, counted) => {
  const { host, channel, SwitchM0 } = startWechat();
  SwitchM0.isShowShareNum = rule;
  const answers: boolean[] = [];
  for (const _ of counted) {
    channel.share((counts) => answers.push(counts));
    host.fire('Show');
  }
  expect(answers).toEqual(counted);
});

test.each([
  [Ad.WxVideo, [5000, 2999, 3000, 9000, 9000], [false, false, true, false, true]],
  [Ad.WxCC, [2999, 3000, 5000, 5001], [false, true, true, false]],
])('%o decides by the time away whether a share counts', (kind, times, counted) => {
  const { host, channel } = startWechat({}, kind);
  const answers: boolean[] = [];
  for (const away of times) {
    passTo(0);
    channel.share((counts) => answers.push(counts));
    passTo(away);
    host.fire('Show');
  }
  expect(answers).toEqual(counted);
});

test('the share file is loaded once, and only its enabled rows are shared', () => {
  vi.spyOn(W.LM, 'Res').mockReturnValue('res/share/share_db.json');
  const rows = [null, { id: 3, en: 0, img: 'a.jpg', t: 'off' }, { id: 7, en: 1, img: 'b.jpg', t: '来' }];
  const load = vi.spyOn(loader, 'load').mockImplementation((_url, done) => done({ list: rows }));
  const { host, channel } = startWechat();
  channel.share();
  channel.shareInvite();
  expect(load).toHaveBeenCalledOnce();
  const cards = host.argsOf('shareAppMessage').map(([card]) => card);
  expect(cards).toMatchObject([
    {
      title: '来',
      imageUrl: 'res/share/img/b.jpg',
      query: expect.stringMatching(/^&sn=5000[1-5]\d{3}&share_id=7$/),
    },
    { query: expect.stringMatching(/&ucode=$/) },
  ]);
  channel.setShareAppMessage('own', '标题', 'c.jpg');
  const menu = host.argsOf('onShareAppMessage').at(-1)![0] as () => object;
  expect(menu()).toEqual({ title: '标题', imageUrl: 'c.jpg' });
  vi.restoreAllMocks();
});

test('an empty share file leaves the standard card in use', () => {
  vi.spyOn(W.LM, 'Res').mockReturnValue('res/share/share_db.json');
  for (const content of [null, {}, { list: null }, { list: { id: 7, en: 1 } }, { list: [null, 1] }]) {
    vi.spyOn(loader, 'load').mockImplementation((_url, done) => done(content));
    const { host, channel } = startWechat();
    channel.share();
    expect(host.argsOf('shareAppMessage')).toMatchObject([[{ title: Ad.Param.Wx.shareTitle }]]);
  }
  vi.restoreAllMocks();
});

test('the second tap on the club button earns the reward, once per player; only one button exists at a time', () => {
  const { host, saved } = startWechat();
  Ad.createGameClubButton({ left: 10, width: 64 }, '', true);
  Ad.createGameClubButton({ left: 20 });
  expect(host.argsOf('createGameClubButton')).toMatchObject([
    [{ type: 'image', style: { left: 10, top: 0, width: 64, height: 0 } }],
  ]);
  const tapped = vi.fn();
  Ad.showGameClubButton(tapped);
  const button = host.last('createGameClubButton');
  const counts = [1, 2, 3].map(() => {
    button.fire('Tap');
    return saved.game_quan;
  });
  expect([counts, tapped.mock.calls.length]).toEqual([[undefined, 1, 1], 3]);
});

test('the page of recommended games opens when it has loaded', async () => {
  const { host, channel, Param } = startWechat();
  channel.showRecommend();
  expect(host.argsOf('createPageManager')).toHaveLength(0);
  Param.Wx = { ...Param.Wx, openLink: 'token' };
  channel.showRecommend();
  await settle();
  const page = host.last('createPageManager');
  expect([page.argsOf('load'), page.argsOf('show').length]).toEqual([[[{ openlink: 'token' }]], 1]);
});

test('the player is asked for the profile if the permission was missing', () => {
  const userInfo = { nickName: '兵' };
  const allowed = { getSetting: succeed({ authSetting: { 'scope.userInfo': true } }) };
  for (const [reactions, known] of [
    [{ ...allowed, getUserInfo: succeed({ userInfo }) }, true],
    [{ getSetting: succeed({}), getUserProfile: succeed({ userInfo }) }, true],
    [{ getSetting: succeed({}), getUserProfile: refuse() }, false],
  ] as const) {
    const { Global, saved } = startWechat(reactions);
    const answer = vi.fn();
    Ad.getUserInfo(answer);
    expect(answer.mock.calls).toEqual([[known]]);
    expect([Global.user_info, saved.is_user_info]).toEqual(known ? [userInfo, 1] : [null, undefined]);
  }
});

test('with `is_wx_sw` set the channel runs without the platform, and videos earn their reward', () => {
  startLayer();
  const host = new FakeHost();
  Ad.Var.is_wx_sw = true;
  Object.assign(globalThis, { wx: host.object });
  Ad.init(Ad.WxCH);
  const paid = vi.fn();
  Ad.showVideoAd(paid);
  expect([paid.mock.calls.length, host.calls]).toEqual([1, []]);
  Reflect.deleteProperty(globalThis, 'wx');
});
