import { afterEach, expect, test, vi } from 'vitest';
import { http } from './http';

/** Replaces `XMLHttpRequest`. The test sets the reply and triggers the events. */
class FakeRequest {
  static last: FakeRequest;
  status = 0;
  responseText = '';
  timeout = 0;
  onload?: () => void;
  onerror?: () => void;
  ontimeout?: () => void;
  headers: string[][] = [];
  open = vi.fn((_method: string, url: string) => {
    if (!url) throw new Error('bad address');
  });
  send = vi.fn();
  constructor() {
    FakeRequest.last = this;
  }
  setRequestHeader(...header: string[]) {
    this.headers.push(header);
  }
}

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['a reply', (request: FakeRequest) => request.onload!(), { status: 200, body: 'ok' }],
  ['a dead server', (request: FakeRequest) => request.onerror!(), { status: 0, body: '' }],
  ['a time-out', (request: FakeRequest) => request.ontimeout!(), { status: 408, body: '' }],
])('the callback is called exactly once: %s', (_case, play, reply) => {
  vi.stubGlobal('XMLHttpRequest', FakeRequest);
  const answer = vi.fn();
  http.send(
    { method: 'post', url: 'https://a.invalid', headers: { token: 't' }, body: '{}', timeout: 50 },
    answer,
  );
  const request = FakeRequest.last;
  expect([request.headers, request.timeout]).toEqual([[['token', 't']], 50]);
  expect([request.open.mock.lastCall, request.send.mock.lastCall]).toEqual([
    ['POST', 'https://a.invalid', true],
    ['{}'],
  ]);
  Object.assign(request, { status: 200, responseText: 'ok' });
  play(request);
  request.onerror!();
  expect(answer.mock.calls).toEqual([[reply]]);
});

test('a request that blocks the page calls back at once, and so does one with an invalid address', () => {
  vi.stubGlobal('XMLHttpRequest', FakeRequest);
  const answer = vi.fn();
  http.send({ url: 'https://a.invalid', async: false, timeout: 50 }, answer);
  expect(FakeRequest.last.timeout).toBe(0);
  http.send({ url: '' }, answer);
  expect(answer).toHaveBeenCalledTimes(2);
});
