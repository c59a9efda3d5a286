import { expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import * as Ad from '../index';
import { FakeHost, succeed } from '../testing/fake-host';
import { startLayer } from '../testing/test-layer';
import { ChannelBase } from './channel-base';

class PlainChannel extends ChannelBase {
  override get h() {
    return Ad.CH.WEIXIN;
  }
  override showVideoAd() {}
}

function startPlain(reactions: Record<string, unknown> = {}) {
  const host = new FakeHost(reactions);
  const layer = startLayer({ channel: PlainChannel, globals: { wx: host.object } });
  return { ...layer, host, channel: Ad.mainCH() };
}

const AWARDS = [
  'is_navigate_award',
  'is_shortcut_award',
  'is_my_mini_award',
  'is_shortcut_award_wx',
  'is_feed_award',
] as const;

test.each([
  [{ scene: '021036' }, ['is_navigate_award'], ['is_navigate_award']],
  [{ scene: 21020 }, ['is_shortcut_award'], ['is_shortcut_award']],
  [{ scene: '1104' }, ['is_my_mini_award'], ['is_my_mini_award']],
  [{ scene: 1023, query: null }, ['is_shortcut_award_wx'], ['is_shortcut_award_wx']],
  [{ from: 'sidebar_new' }, ['is_navigate_award'], ['is_navigate_award']],
  [{ query: { scene: '021036' } }, ['is_navigate_award'], ['is_navigate_award']],
  [{ query: { feed_game_scene: '' } }, ['is_feed_award'], []],
  [{ query: { feed_game_scene: 1 } }, ['is_feed_award'], ['is_feed_award']],
  [{ query: { feed_game_scene: 4 } }, [], []],
  [undefined, [], []],
])('opening the game by %j earns %j at the launch, %j at a return', (entry, atLaunch, atReturn) => {
  const launched = startPlain({ getLaunchOptionsSync: () => entry });
  launched.channel.getLaunchOptions();
  expect(AWARDS.filter((name) => launched.Global[name])).toEqual(atLaunch);
  const returned = startPlain();
  returned.channel.onShowAlways();
  returned.host.fire('Show', entry);
  expect(AWARDS.filter((name) => returned.Global[name])).toEqual(atReturn);
});

test('a launch from an advert is stored, with its source and the invitation code', () => {
  const query = { ucode: 'friend', source_appid: 'a1' };
  const { channel, saved, Global } = startPlain({ getLaunchOptionsSync: () => ({ from: 'dsp', query }) });
  channel.getLaunchOptions();
  expect([saved.ks_ad_active, Global.share_ucode]).toEqual([1, 'friend']);
  expect(channel.db).toMatchObject({ launchOption: { query, referrerInfo: {} }, sourceAppId: 'a1' });
});

test.each([
  ['can remove listeners', {}],
  ['can’t remove listeners', { offShow: undefined }],
])('every `onShow` callback runs at the next return only, on a platform that %s', (_which, reactions) => {
  const { channel, host } = startPlain(reactions);
  const heard: string[] = [];
  channel.onShow(() => heard.push('a'));
  channel.onShow(() => heard.push('b'));
  host.fire('Show');
  host.fire('Show');
  expect(heard).toEqual(['a', 'b']);
});

test('the loading indicator hides after its time and calls back, unless it was hidden before', () => {
  const { channel, host } = startPlain({ showLoading: succeed(), hideLoading: succeed() });
  const frame = (time: number) => {
    clock.wallClock = () => time;
    clock.begin();
    clock.runTimers();
  };
  frame(5000);
  const [early, late] = [vi.fn(), vi.fn()];
  channel.showLoading(100, early);
  channel.hideLoading();
  channel.showLoading(100, late);
  frame(5099);
  expect(late).not.toHaveBeenCalled();
  frame(5100);
  expect([early.mock.calls.length, late.mock.calls.length, host.argsOf('hideLoading').length]).toEqual([
    0, 1, 2,
  ]);
});

test('a dialog answers with the pressed button; vibration depends on the player’s switch', () => {
  const { channel, host, Global } = startPlain({ showModal: succeed({ cancel: true }) });
  const answer = vi.fn();
  channel.showModal('标题', '内容', true, answer);
  expect(answer.mock.calls).toEqual([[false]]);
  Global.shake_switch = 0;
  channel.vibrateShort();
  channel.vibrateLong();
  Global.shake_switch = 1;
  channel.vibrateShort();
  expect(host.calls.map(({ operation }) => operation).filter((name) => name.startsWith('vibrate'))).toEqual([
    'vibrateShort',
  ]);
});
