/*
 * Checks how a start of the advert layer fetches remote switches, logs the player in and falls
 * back when the server stays silent. `startLayer` already performs one start and collects the
 * outgoing requests in `sent`, where a test answers them by hand, so a step after a reply runs
 * only once `answer` is called. Several tests then change the shared `Ad.Var`, `Param` or `clock`,
 * empty `sent`, and start again through `ServerFacade.initSDK`. Those changes must precede the
 * second start, which reads them while it chooses the connection and the fallback. `onSwitchComp`
 * marks the end of a start, so its call count shows that the game is neither left waiting nor told
 * twice.
 */
import { expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import * as Ad from '../index';
import { FakeHost, refuse, succeed } from '../testing/fake-host';
import { startLayer } from '../testing/test-layer';
import { ServerFacade } from './server-facade';

const json = (record: unknown) => ({ status: 200, body: JSON.stringify(record) });
/**
 * A reply with status 0 counts as a failed request, which sets off the retries.
 */
const DEAD = { status: 0, body: '' };
const HOUR = 3_600_000;

type Started = ReturnType<typeof startLayer>;

/** Answers all requests of the layer's start, including those sent only after an answer. */
function answerAll({ sent }: Started, reply: { status: number; body: string }): void {
  // The length is read again at each pass because answering a request can append its retry to
  // `sent`; `forEach` would fix the range beforehand and miss it.
  for (let index = 0; index < sent.length; index++) sent[index].answer(reply);
}

/**
 * `operate` is alias, version and action joined by dots, so dropping two parts turns
 * "qq.1.user.login" into "user.login".
 */
const asked = ({ sent }: Started) =>
  sent.map(({ request }) => JSON.parse(request.body!).operate.split('.').slice(2).join('.'));

/**
 * Overrides only the id that the facade's platform rules compare, and keeps the rest of the QQ
 * channel.
 */
const on = (h: Ad.CH) =>
  class extends Ad.QQCH {
    override get h() {
      return h;
    }
  };

test('the server’s switches are applied before `onSwitchComp` runs', () => {
  const seen: unknown[] = [];
  const onSwitchComp = () => seen.push(Ad.Var._SwitchM0!.normal_screen);
  const layer = startLayer({ channel: Ad.QQCH, globals: { qq: {} }, options: { onSwitchComp } });
  // `last` stands behind the null and the unusable entries, so it is set only if none of them ends
  // the loop.
  const customise = [
    { name: 'normal_screen', value: '1' },
    { name: 'video_grade', value: 'three' },
    { name: 'show_custom', value: ' 1, 2 ', type: 3 },
    { name: 'offer_obj', value: '[1,2]' },
    { name: 'gift_obj', value: 'no record' },
    { name: 'refreshSwitch', value: 1 },
    { name: 'prototype', value: 1 },
    null,
    { name: 'last', value: 5 },
  ];
  // Nothing may run before the reply, or the game would read switches that aren't set yet.
  expect(seen).toEqual([]);
  layer.sent[0].answer(json({ code: 1, data: { token: 't', customise } }));
  expect(seen).toEqual([1]);
  const { video_grade, show_custom, offer_obj, last, refreshSwitch } =
    layer.SwitchM0 as typeof layer.SwitchM0 & Record<string, unknown>;
  // The list entry loses its spaces but its items stay text, while the JSON text "[1,2]" becomes
  // an array of numbers.
  expect([video_grade, show_custom, offer_obj, last]).toEqual([0, ['1', '2'], [1, 2], 5]);
  // `refreshSwitch` is a method of the switches; had the entry with value 1 replaced it, the next
  // call of it would throw.
  expect(refreshSwitch).toBe(Ad.SwitchM0.refreshSwitch);
  expect(layer.SwitchM0).not.toHaveProperty('gift_obj');
});

// None of these is an array, so `ServerPlatform.get_customise` yields an empty list and
// `initSuccess` still reaches `onSwitchComp`.
test.each(['{', 'no list', 5, null])(
  'invalid switch data %j changes nothing, and the start still ends',
  (customise) => {
    const onSwitchComp = vi.fn();
    const { sent } = startLayer({ channel: Ad.QQCH, globals: { qq: {} }, options: { onSwitchComp } });
    sent[0].answer(json({ code: 1, data: { customise } }));
    expect(onSwitchComp).toHaveBeenCalledOnce();
  },
);

test('an invited player’s start reports who sent the invitation', () => {
  const getLaunchOptionsSync = () => ({ query: { ucode: 'friend' } });
  const layer = startLayer({
    channel: Ad.WxCH,
    globals: { wx: new FakeHost({ getLaunchOptionsSync }).object },
  });
  layer.sent[0].answer(json({ code: 1, data: {} }));
  // The invitation comes second because `initSuccess` sends it, after the switches have been
  // applied.
  expect(asked(layer)).toEqual(['game.init_app', 'share.append_share']);
});

// The columns after the title are the platform, the age of the build in ms and the expected
// switch. VIVO's limit is 48 hours: 1 hour is below it and keeps 0, 72 hours is above it and takes
// 1 from `SERVER_DATA`.
test.each([
  ['an hour after the build', Ad.CH.VIVO, HOUR, 0],
  ['three days after the build', Ad.CH.VIVO, 72 * HOUR, 1],
  ['on a platform that never falls back', Ad.CH.HUAWEI, 72 * HOUR, 0],
  ['on any other platform', Ad.CH.QQ, HOUR, 1],
])('whether built-in switches replace a server that doesn’t answer: %s', (_when, h, age, normal_screen) => {
  const onSwitchComp = vi.fn();
  const layer = startLayer({ channel: on(h), globals: { qg: {}, qq: {} }, options: { onSwitchComp } });
  // The clock must be fixed before `pack_time` is derived from it, as the facade subtracts one
  // from the other to get the age.
  clock.wallClock = () => 10 * 24 * HOUR;
  Object.assign(Ad.Var, { Default_Switch: true, pack_time: clock.wallClock() - age });
  // Drops the unanswered request of the first start, so that the counts below belong to the second
  // one.
  layer.sent.length = 0;
  ServerFacade.initSDK();
  answerAll(layer, DEAD);
  // Three tries are sent, and only the failure of the last one ends the start.
  expect([layer.sent.length, onSwitchComp.mock.calls.length, layer.SwitchM0.normal_screen]).toEqual([
    3,
    1,
    normal_screen,
  ]);
});

test.each([
  ['no platform', {}, 'wx'],
  ['no login for the platform', { qq: {} }, 'web360'],
])('the start ends without a request with %s', (_why, globals, ALIAS) => {
  const onSwitchComp = vi.fn();
  const { Param, sent } = startLayer({ channel: Ad.QQCH, globals });
  // The alias is read when the connection is created, so it has to change before `initSDK`.
  Param.YW = { ...Param.YW, ALIAS };
  sent.length = 0;
  // Installed only now, because the start inside `startLayer` may already have ended and would
  // have added a call.
  Object.assign(Ad.Var, { onSwitchComp });
  ServerFacade.initSDK();
  expect([onSwitchComp.mock.calls.length, sent]).toEqual([1, []]);
  expect(Ad.get_ucode()).toBeUndefined();
});

/**
 * A login's reply holds the start data under `init`, next to the player's details; the reply to
 * "game.init_app" has it directly in `data`.
 */
const LOGGED_IN = { code: 1, data: { init: { token: 't' }, user: { openid: 'me' } } };

/**
 * Starts the advert layer with a login. `ALIAS` is the platform's name on the operations server; `reactions` replaces
 * operations of the platform's API.
 */
function logIn(ALIAS: string, reactions: Record<string, unknown>) {
  const host = new FakeHost(reactions);
  const layer = startLayer({ channel: Ad.QQCH, globals: { qq: host.object } });
  // The channel stays QQ for all aliases; the alias alone selects the login adapter.
  layer.Param.YW = { ...layer.Param.YW, ALIAS };
  layer.sent.length = 0;
  const onSwitchComp = vi.fn();
  // `show_rank_w` makes `initSDK` choose `init_app`, which logs in, instead of `init_game`.
  Object.assign(Ad.Var, { show_rank_w: true, onSwitchComp });
  ServerFacade.initSDK();
  return { ...layer, onSwitchComp, host };
}

// The last column holds the fields that the login request must carry. The platform's token "p" has
// to win over the `token` that `build_data` adds, which depends on the spread order in
// `login_sys`.
test.each([
  ['wx', { login: succeed({ code: 'c' }) }, { code: 'c' }],
  ['oppo', { login: succeed({ token: 'p' }) }, { token: 'p' }],
  ['vivo', { login: succeed({ token: 'p' }) }, { token: 'p' }],
  ['meizu', { getToken: succeed({ token: 'p' }) }, { token: 'p' }],
  ['alipay', { getAuthCode: succeed({ authCode: 'c' }) }, { code: 'c' }],
  // Here the platform reports a successful login without a login code.
  ['qq', { login: ({ success }: { success(): void }) => success() }, {}],
])('players of %s log in', (alias, reactions, login) => {
  const layer = logIn(alias, reactions);
  expect(JSON.parse(layer.sent[0].request.body!)).toMatchObject({
    operate: `${alias}.1.user.login`,
    ...login,
  });
  layer.sent[0].answer(json(LOGGED_IN));
  expect(asked(layer)).toEqual(['user.login', 'statistic.start']);
  expect(layer.onSwitchComp).toHaveBeenCalledOnce();
});

test.each([
  ['wx', { login: refuse() }],
  ['oppo', { login: refuse() }],
  ['vivo', { login: undefined }],
  ['meizu', { getToken: refuse({ code: 1 }) }],
  ['alipay', { getAuthCode: refuse() }],
])('on %s the game starts without a login if the platform refuses it', (alias, reactions) => {
  const layer = logIn(alias, reactions);
  // The only request is the start without a login, so no "user.login" went out before it.
  expect(asked(layer)).toEqual(['game.init_app']);
  answerAll(layer, DEAD);
  expect(layer.onSwitchComp).toHaveBeenCalledOnce();
});

test('a phone without an account logs in with a random id, never with its IMEI', () => {
  // Code 4 leads to the random id, whereas code 1 in the test above leads to a start without a
  // login.
  const layer = logIn('meizu', { getToken: refuse({ code: 4 }) });
  const id = layer.saved.server_login_id as string;
  expect(id).toMatch(/^[0-9a-f]{32}$/);
  // The second start must reuse the saved id, otherwise the server would see a new player each
  // time.
  ServerFacade.initSDK();
  expect(layer.sent.map(({ request }) => JSON.parse(request.body!).operate)).toEqual(
    Array(2).fill('meizu.1.user.login'),
  );
  expect([layer.saved.server_login_id, layer.host.argsOf('getIMEI')]).toEqual([id, []]);
  // Code 0 means that the server rejects the login; the start then goes on without one.
  layer.sent[1].answer(json({ code: 0 }));
  expect(asked(layer).at(-1)).toBe('game.init_app');
});

test('the player’s id from the server is saved for later sessions', () => {
  const { sent, saved } = logIn('wx', { login: succeed({ code: 'c' }) });
  expect([Ad.get_userInfo(), Ad.get_userInfo('nickName', 'guest')]).toEqual([null, 'guest']);
  sent[0].answer(json(LOGGED_IN));
  expect([Ad.get_userInfo('nickName'), Ad.get_userInfo(), saved.user_openid]).toEqual([null, 'me', 'me']);
  startLayer({ saved });
  // Without a connection, the id can only come from the saved data.
  ServerFacade.ch = null;
  expect([Ad.get_userInfo(), Ad.get_userInfo('nickName')]).toEqual(['me', null]);
});

test('rankings are requested once in five minutes, unless `force` is set', () => {
  const { sent, Global } = startLayer({ channel: Ad.QQCH, globals: { qq: {} } });
  clock.wallClock = () => 400_000;
  const heard = vi.fn();
  const ask = (group?: string, force?: boolean) => {
    // Emptied at each call, so the returned length is 1 for a request and 0 for a cached ranking.
    sent.length = 0;
    Ad.get_world_rank(heard, group, force);
    sent[0]?.answer(json({ code: 1, data: ['me'] }));
    return sent.length;
  };
  // "war" has no cached entry yet, so it is requested. Forcing it clears the rankings of all
  // groups, which is why the final default group is requested again.
  expect([ask(), ask(), ask('war'), ask('war', true), ask()]).toEqual([1, 0, 1, 1, 1]);
  expect(heard).toHaveBeenCalledTimes(5);
  // 700,000 − 400,000 is exactly 300,000 ms, and an age equal to the limit already counts as
  // expired.
  clock.wallClock = () => 700_000;
  expect(ask()).toBe(1);
  Ad.update_level_info(3);
  // The level was not sent, since the player's profile is still unknown; the one request is the
  // ranking's.
  expect(sent).toHaveLength(1);
  Global.user_info = { nickName: 'n', avatarUrl: 'a' };
  Ad.update_level_info(3);
  expect(JSON.parse(sent[1].request.body!)).toMatchObject({ level: 3, nickName: 'n', avatarUrl: 'a' });
});

test('the switch server of IOS_KESHENG sets the switches, or the defaults stay if it fails', () => {
  const { sent, Param, SwitchM0 } = startLayer({ channel: Ad.IOSKsCH });
  const onSwitchComp = vi.fn();
  Object.assign(Ad.Var, { onSwitchComp });
  expect(sent).toEqual([]);
  Param.IOSKs = { ...Param.IOSKs, enable: true };
  ServerFacade.initSDK();
  expect(sent[0].request).toMatchObject({
    url: 'https://switches.army-game.invalid/api/customevent',
    timeout: 1000,
  });
  // Comparing arrays also fixes the order of the fields.
  expect(Object.keys(JSON.parse(sent[0].request.body!).appInfo)).toEqual([
    'appId',
    'packageName',
    'channelId',
    'androidId',
    'versionName',
    'versionCode',
  ]);
  sent[0].answer(json({ data: { customEvents: [null, { eventId: 'shop_video', eventValue: '1' }] } }));
  expect([SwitchM0.shop_video, onSwitchComp.mock.calls.length]).toEqual([1, 1]);
  ServerFacade.initSDK();
  // One dead reply ends this start, unlike the three tries of the operations server.
  sent[1].answer(DEAD);
  expect(onSwitchComp).toHaveBeenCalledTimes(2);
});

test('the native app’s advert gates are read from its switch data', () => {
  const { SwitchM0 } = startLayer();
  const customEvents = [
    { eventId: 'AD_3', eventSwitch: 1, eventValue: 5 },
    { eventId: 'AD_11', eventSwitch: 1, eventValue: 5 },
    null,
  ];
  // Text that can't be parsed must neither throw nor keep the next call from working.
  ServerFacade.getCustomDataToKs('{');
  ServerFacade.getCustomDataToKs(JSON.stringify({ customEvents }));
  expect([SwitchM0.AD_3_switch, SwitchM0.AD_3_value]).toEqual([1, 5]);
  // AD_11 has the same form as AD_3, yet it must not add a gate to the switches.
  expect(SwitchM0).not.toHaveProperty('AD_11_switch');
});
