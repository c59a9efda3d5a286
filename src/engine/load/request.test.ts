import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { requestFromPage } from './request';

/** Fake request object, whose events the test triggers. */
class FakeRequest {
  static last: FakeRequest;
  status = 200;
  response = 'whole';
  onload = () => {};
  onabort = () => {};
  onprogress = () => {};
  onloadend = () => {};
  open = vi.fn();
  send = vi.fn();
  abort = vi.fn(() => {
    this.onabort();
    this.onloadend();
  });
  constructor() {
    FakeRequest.last = this;
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('XMLHttpRequest', FakeRequest);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a request without any new data fails; a slow one may take as long as it needs', () => {
  const done = vi.fn();
  requestFromPage('a.txt', 'text', done);
  const slow = FakeRequest.last;
  for (let bytes = 0; bytes < 10; bytes++) {
    vi.advanceTimersByTime(9000);
    slow.onprogress();
  }
  expect(done).not.toHaveBeenCalled();
  slow.onload();
  slow.onloadend();
  vi.advanceTimersByTime(20_000);
  expect([done.mock.calls, slow.abort.mock.calls]).toEqual([[['whole']], []]);

  for (const form of ['arraybuffer', 'image'] as const) {
    const failed = vi.fn();
    requestFromPage('b', form, failed);
    vi.advanceTimersByTime(9999);
    expect(failed).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(failed.mock.calls).toEqual([[null]]);
  }
});

test('an invalid address fails like a missing file', () => {
  class Refusing extends FakeRequest {
    override open = vi.fn(() => {
      throw new SyntaxError('Invalid URL');
    });
  }
  vi.stubGlobal('XMLHttpRequest', Refusing);
  const failed = vi.fn();
  requestFromPage('https://', 'image', failed);
  vi.advanceTimersByTime(20_000);
  expect(failed.mock.calls).toEqual([[null]]);
});
