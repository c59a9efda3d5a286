/*
 * Checks the operations client against a fake connection: `startLayer` collects the requests in
 * `sent`, and each test answers them by hand, so retries and failures happen in a fixed order. The
 * tests cover starting, where the token may go, invitations, stored player data, failure reports
 * and debug mode. A `CodeLoginServer` stands for all clients because `ServerClient` is abstract.
 */
import { expect, test, vi } from 'vitest';
import { startLayer } from '../testing/test-layer';
import { CodeLoginServer } from './login-adapters';
import { UserDataScrambler } from './user-data-scrambler';

/**
 * The ending `.invalid` is reserved and never resolves, so a request that escaped the fake
 * connection would reach no host.
 */
const PRIMARY = 'https://operations.army-game.invalid';
const SECOND = 'https://operations-2.army-game.invalid';

const json = (record: unknown, status = 200) => ({ status, body: JSON.stringify(record) });

function connect() {
  const { sent, Param } = startLayer();
  const server = new CodeLoginServer({});
  const failed = vi.fn();
  server.register_callback('init_fail_callback', failed);
  // A function, because it has to parse whatever has been sent by the time it is called.
  const bodies = () => sent.map(({ request }) => JSON.parse(request.body!));
  return { server, sent, failed, bodies, Param };
}

test('a start without any answer from the server tries three times and fails once', () => {
  const { server, sent, failed } = connect();
  const started = vi.fn();
  server.init_game(started);
  // Three kinds of failure in turn: no connection, a reply that isn't JSON despite status 200, and
  // a timeout.
  sent[0].answer({ status: 0, body: '' });
  sent[1].answer({ status: 200, body: '<html>' });
  sent[2].answer({ status: 408, body: '' });
  // The first address is tried twice before the second one gets its only try. Only the last
  // failure is reported.
  expect(sent.map(({ request }) => request.url)).toEqual([PRIMARY, PRIMARY, SECOND]);
  expect(failed.mock.calls).toEqual([[{ message: '请求超时', status: 408 }]]);
  expect([started.mock.calls.length, server.getInitStatus()]).toEqual([0, 0]);
});

test('a rejected start is tried again; the reply’s code may be text', () => {
  const { server, sent, failed } = connect();
  const started = vi.fn();
  server.init_game(started);
  // Null is valid JSON, so this passes the parser and has to be rejected as a start reply.
  sent[0].answer(json(null));
  sent[1].answer(json({ code: '1', data: { token: 't1', ucode: 'u1', slide: [] } }));
  expect(started).toHaveBeenCalledWith({ token: 't1', ucode: 'u1', slide: [] });
  expect([server.get_token(), server.get_ucode()]).toEqual(['t1', 'u1']);
  expect([server.get_slide(), server.get_advertisement(), server.getInitStatus()]).toEqual([[], {}, 1]);
  expect(failed).not.toHaveBeenCalled();
});

test('the token is sent to the operations server only, and callers’ records aren’t changed', () => {
  const { server, sent, bodies } = connect();
  server.init_server_data({ token: 'secret' });
  const data = { token: 'mine', level: 3 };
  // The last address begins with the whole primary address but belongs to another host, so
  // comparing only the beginning would give the token away.
  for (const url of [undefined, SECOND, 'https://elsewhere.invalid', `${PRIMARY}.elsewhere.invalid`])
    server.request({ action: 'game.test', url, data });
  server.request({ url: 'https://elsewhere.invalid', data });
  // Both operations hosts get the server's token in place of the caller's, and other hosts get an
  // empty one. The last request has no action, so its data goes out unchanged.
  expect(bodies().map(({ token }) => token)).toEqual(['secret', 'secret', '', '', 'mine']);
  expect(bodies()[0]).toEqual({
    level: 3,
    operate: 'wx.1.game.test',
    token: 'secret',
    appid: '74418553',
    send_time: 5000,
    game_version: '1.0.1',
  });
  expect(sent[0].request).toMatchObject({ method: 'post', timeout: 10_000, async: true });
  expect(data).toEqual({ token: 'mine', level: 3 });
  // With neither an action nor an address nothing is sent, so the count stays at five.
  server.request({});
  expect(sent).toHaveLength(5);
});

test('each player who sent an invitation is reported once', () => {
  const { server, sent, bodies } = connect();
  for (const sharer of ['a', 'b', 'a']) {
    server.appendShare(sharer);
    // Answered within the loop because a sharer is only remembered once the reply arrives. The
    // third round sends nothing new and answers the request for 'b' again.
    sent.at(-1)!.answer(json({ code: 1 }));
  }
  server.appendShare('b');
  expect(bodies().map(({ sharer }) => sharer)).toEqual(['a', 'b']);
});

test('the player’s record is downloaded as it was uploaded; a damaged one is ignored', () => {
  const { server, sent, bodies } = connect();
  const record = { name: '将军 %20~', grade: 12 };
  const heard = vi.fn();
  server.update_user_data(record);
  const { user_data } = bodies()[0];
  // The field name must not be readable in the uploaded text.
  expect(user_data).not.toContain('grade');
  for (const sentBack of [user_data, '%%%', undefined]) {
    server.get_user_data(heard);
    sent.at(-1)!.answer(json({ code: 1, data: { user_data: sentBack } }));
  }
  // Three downloads but one call: the damaged and the missing record don't reach the callback.
  expect(heard.mock.calls).toEqual([[record]]);
});

test.each(['', 'plain', '军团 100% (!)', '{"a":[1,2]}', '🙂\n'])(
  'text is the same after scrambling and unscrambling: %j',
  (text) => {
    startLayer();
    // Undefined tests the default number of digits. Both directions must use the same number.
    for (const digits of [undefined, 1, 4]) {
      expect(UserDataScrambler.decrypt(UserDataScrambler.encrypt(text, digits), digits)).toBe(text);
    }
  },
);

test('requests that the player waits for report failures; times are sent in seconds', () => {
  const { server, sent, bodies } = connect();
  const heard = vi.fn();
  server.feed_setting(1, 'card', 2500, null, heard);
  server.feed_setting(1, 'card', 1499);
  server.update_level_info('', 7, 'a.png', 'n', heard);
  server.report_game_data({}, null, heard);
  server.report_log('any', 'tag', 'text');
  // All five requests fail, but only the three with a callback can report it, each in its own
  // form.
  for (const { answer } of sent) answer({ status: 500, body: '' });
  expect(heard.mock.calls).toEqual([[{ code: 0, msg: '请求失败' }], [false], ['上报游戏数据失败']]);
  // 2500 ms is 2.5 s and rounds up to 3, while 1499 ms rounds down to 1. The other requests have
  // no `feed`.
  expect(bodies().map(({ feed }) => feed?.recallTime)).toEqual([3, 1, undefined, undefined, undefined]);
  // An empty group falls back to 'level', and without a login the log carries the text 'undefined'
  // as its `openid`.
  expect([bodies()[2].rank_group, bodies()[4].openid]).toEqual(['level', 'undefined']);
});

test('with `DEBUG_CODE` set, requests about the player aren’t sent', () => {
  const { server, sent, Param } = connect();
  // Changed after the client was made, so the setting has to take effect on a running client.
  Param.YW = { ...Param.YW, DEBUG_CODE: true };
  server.login_sys({ code: 'x' }, vi.fn());
  server.explain_platform_data('iv', 'data');
  expect(sent).toEqual([]);
});
