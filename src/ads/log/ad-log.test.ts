import { beforeAll, expect, test, vi } from 'vitest';
import { clock, loader } from '../../engine';
import * as Ad from '../index';
import { FakeHost, refuse } from '../testing/fake-host';
import { startLayer } from '../testing/test-layer';

const broken = () => {
  throw new Error('broken');
};
const platform = new FakeHost({
  getSetting: ({ fail }: Operations) => fail({ errMsg: 'denied' }),
  share: broken,
  uploadUserEvent: broken,
  pay: refuse(7),
});

/** Entries written to the platform's log since this function was last called. */
function entries(): { level: string; key: string; value: string }[] {
  const { calls } = platform.last('getGameLogManager');
  return calls.splice(0).map(({ args }) => args[0] as ReturnType<typeof entries>[number]);
}

type Operations = Record<string, (...args: unknown[]) => unknown>;
const host = () => Ad.ch() as Operations;

beforeAll(() => {
  startLayer({ channel: Ad.WxCH, globals: { wx: platform.object } });
  Ad.Log.error('early', 'nobody hears this');
  Ad.Log.init();
  Ad.Log.init();
});

test('values of any type are logged as text', () => {
  const held: Record<string, unknown> = { list: [1], call: broken };
  held.self = held;
  const error = Object.assign(new Error('lost'), { code: 3 });
  for (const value of ['plain', null, 5, held, { inner: error }, { big: 1n }]) Ad.Log.info('value', value);
  const texts = entries().map(({ value }) => value);
  expect(texts.slice(0, 4)).toEqual([
    'plain',
    'null',
    '5',
    '{"list":[1],"call":"[function:broken]","self":"[Circular]"}',
  ]);
  expect(JSON.parse(texts[4]).inner).toMatchObject({ message: 'lost', code: 3, stack: expect.any(String) });
  expect(texts[5]).toBe('{"big":"1"}');
});

test('a platform’s failure is logged once, and the caller’s `fail` still runs', () => {
  const fail = vi.fn();
  const options = { scope: 'x', token: 'secret-1', data: { openid: 'secret-2', code: 9 }, fail };
  host().getSetting(options);
  expect(fail).toHaveBeenCalledExactlyOnceWith({ errMsg: 'denied' });
  expect(options.fail).toBe(fail);
  const [{ level, key, value }, ...more] = entries();
  expect([level, key, more]).toEqual(['warn', 'ch.getSetting.fail', []]);
  expect(value).toContain('denied');
  expect(value).toContain('"code":9');
  expect(value).not.toContain('secret');
});

test('members that the game sets on the wrapper reach the platform’s own object', () => {
  const card = () => ({ title: '来' });
  Object.assign(host(), { onShareAppMessage: card });
  expect(Reflect.get(platform.object, 'onShareAppMessage')).toBe(card);
  expect({ ...host() }).toMatchObject({ onShareAppMessage: expect.any(Function) });
});

test('calls that throw or reject are logged; the caller gets undefined or the rejection', async () => {
  expect(host().share('card')).toBeUndefined();
  await expect(host().pay()).rejects.toBe(7);
  // The first argument is the player's id, so no arguments of this operation are logged.
  host().uploadUserEvent('player', 1);
  expect(entries().map(({ level, key, value }) => [level, key, JSON.parse(value)])).toMatchObject([
    ['error', 'ch.share', { message: 'broken', args: ['card'] }],
    ['error', 'ch.pay', { error: 7, args: [] }],
    ['error', 'ch.uploadUserEvent', { args: [] }],
  ]);
});

test('memory warnings, failed loads and rejections are logged', () => {
  clock.wallClock = () => Date.now() + 125_000;
  platform.fire('MemoryWarning', 5);
  loader.failed!('res/a.png');
  const [memory, ...others] = entries();
  expect(JSON.parse(memory.value)).toMatchObject({
    res: 5,
    gpuMemory: 'NaN',
    duration: expect.stringMatching(/^2m\d+s$/),
  });
  expect(others.at(-1)).toEqual({ level: 'error', key: 'loader', value: 'res/a.png' });
  Ad.Log.rejectionErrorListener!();
  Ad.Log.rejectionErrorListener!({ reason: 'why' });
  expect(entries().map(({ value }) => value)).toEqual(['null', 'why']);
});
