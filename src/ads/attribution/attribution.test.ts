import { afterEach, expect, test } from 'vitest';
import { clock } from '../../engine';
import * as W from '../../framework';
import * as Ad from '../index';
import { FakeHost } from '../testing/fake-host';
import { startLayer } from '../testing/test-layer';
import { reportRegistration, reportVideo } from './milestones';

const { date } = clock;
const FIRST_DAY = new Date(2030, 0, 15, 12).getTime();
const NEXT_DAY = new Date(2030, 0, 16, 0, 1).getTime();

afterEach(() => {
  clock.date = date;
  Ad.Global.is_new_user = false;
});

/** Server that the reports are sent to. The tests ignore requests to other servers. */
const ADVERTS = new URL(Ad.Param.TT.conversionUrl).origin;
const PLATFORMS = { tt: Ad.TTCH, wx: Ad.WxCH, ks: Ad.KsCH };

interface Start {
  query?: object;
  saved?: Record<string, unknown>;
  time?: number;
}

/** Starts the game from a link with the parameters `query`. `reports` returns the reports sent since its last call. */
function startOn(name: keyof typeof PLATFORMS, { query, saved = {}, time = FIRST_DAY }: Start = {}) {
  clock.date = () => time;
  W.ICache.link(W.Cache);
  const host = new FakeHost({ getLaunchOptionsSync: () => ({ query }) });
  const layer = startLayer({ channel: PLATFORMS[name], globals: { [name]: host.object }, saved });
  const reports = () =>
    layer.sent.splice(0).flatMap(({ request }) => (request.url.startsWith(ADVERTS) ? request : []));
  const events = () => reports().map(({ body }) => JSON.parse(body!).event_type);
  return { ...layer, reports, events };
}

test('the first start after an advert click reports the click’s id; the registration is reported once', () => {
  const { reports, events, saved } = startOn('tt', { query: { clickid: 'c1' } });
  const [first, ...others] = reports();
  expect([first.method, first.url, others]).toEqual(['POST', Ad.Param.TT.conversionUrl, []]);
  expect(JSON.parse(first.body!)).toEqual({
    event_type: 'active',
    context: { ad: { callback: 'c1' } },
    timestamp: 5000,
  });
  expect(saved).toMatchObject({ is_old_user: 1, active_time: FIRST_DAY, clickId: 'c1' });
  reportRegistration();
  reportRegistration();
  expect(events()).toEqual(['active_register']);
});

test.each([
  ['the next day', NEXT_DAY, 'c1', ['next_day_open']],
  ['the same day', FIRST_DAY + 1000, 'c1', []],
  ['the next day, having come without an advert', NEXT_DAY, undefined, []],
])('events reported by a later start on %s', (_day, time, clickId, expected) => {
  const saved = { is_old_user: 1, active_time: FIRST_DAY, login_time: FIRST_DAY, clickId };
  expect(startOn('tt', { saved, time }).events()).toEqual(expected);
});

const watchVideos = (channel: Ad.CH, count: number) => {
  for (let i = 0; i < count; i++) reportVideo(channel);
};

test('six watched videos are reported as engagement: on Douyin on the first day only, on WeChat each time', () => {
  const engagedAfter = (channel: Ad.CH, events: () => string[]) =>
    [5, 1, 5, 1].map((videos) => {
      watchVideos(channel, videos);
      return events().filter((event) => event === 'game_addiction').length;
    });
  const douyin = startOn('tt', { query: { clickid: 'c1' } });
  expect(engagedAfter(Ad.CH.ZJ, douyin.events)).toEqual([0, 1, 0, 0]);
  const saved = { is_old_user: 1, active_time: FIRST_DAY, clickId: 'c1' };
  const later = startOn('tt', { saved: { ...saved }, time: NEXT_DAY });
  expect(engagedAfter(Ad.CH.ZJ, later.events)).toEqual([0, 0, 0, 0]);
  const wechat = startOn('wx', { saved: { ...saved }, time: NEXT_DAY });
  Ad.Var.show_wxjlyq = true;
  expect(engagedAfter(Ad.CH.WEIXIN, wechat.events)).toEqual([0, 1, 0, 1]);
});

test('text from the launch link is encoded exactly once in the report’s URL', () => {
  const { reports, events } = startOn('ks', { query: { callback: 'a%2Fb&event_type=9 100%\ud800' } });
  const [{ method, url }] = reports();
  const query = 'event_type=1&event_time=5000&callback=a%2Fb%26event_type%3D9%20100%25';
  expect([method, url]).toEqual(['GET', `${Ad.Param.Ks.activationUrl}?${query}`]);
  reportRegistration();
  expect(events()).toEqual([2]);
});

test('reports that are switched off send and save nothing', () => {
  const { events, saved } = startOn('wx', { query: { clickid: 'c1' } });
  expect([events(), saved.is_old_user, saved.clickId]).toEqual([[], undefined, undefined]);
});
