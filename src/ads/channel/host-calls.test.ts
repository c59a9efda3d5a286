import { expect, test, vi } from 'vitest';
import { FakeHost, type Reaction, refuse, succeed } from '../testing/fake-host';
import { ask, call, run } from './host-calls';

const host = (login?: Reaction) => new FakeHost(login && { login }).object;
const broken: Reaction = () => {
  throw new Error('platform');
};

test.each([
  ['succeeds', succeed('in'), ['yes']],
  ['fails by callback and by promise', refuse(), ['no']],
  ['throws', broken, ['no']],
  ['fails by promise only', () => Promise.reject(new Error('platform')), ['no']],
  ['never answers', () => undefined, []],
])('when a platform’s operation %s, at most one callback runs, once', async (_case, login, expected) => {
  const heard: string[] = [];
  const options = { success: () => heard.push('yes'), fail: () => heard.push('no') };
  expect(ask(host(login), 'login', options)).toBe(true);
  await Promise.resolve();
  expect(heard).toEqual(expected);
});

test('an error in the game’s callback doesn’t count as a failure of the platform', () => {
  const fail = vi.fn();
  const success = () => {
    throw new Error('screen is gone');
  };
  expect(() => ask(host(succeed()), 'login', { success, fail })).toThrow('screen is gone');
  expect(fail).not.toHaveBeenCalled();
});

test('a missing operation is skipped, and counts as failed if the game waits for the result', () => {
  const failed = vi.fn();
  for (const target of [null, undefined, {}]) {
    expect(ask(target, 'login', { fail: failed })).toBe(false);
    expect(call(target, 'login')).toBeUndefined();
    expect(failed).not.toHaveBeenCalled();
    run(target, 'show', undefined, failed);
    expect(failed).toHaveBeenCalledOnce();
    failed.mockClear();
  }
});

test.each([
  ['succeeds', () => Promise.resolve(), 'done'],
  ['returns nothing', () => undefined, 'done'],
  ['rejects', () => Promise.reject(new Error('no advert')), 'failed'],
  ['throws', broken, 'failed'],
])('a show that %s calls back once', async (_case, show, expected) => {
  const heard: string[] = [];
  run(
    new FakeHost({ show }).object,
    'show',
    () => heard.push('done'),
    () => heard.push('failed'),
  );
  await Promise.resolve();
  expect(heard).toEqual([expected]);
});
