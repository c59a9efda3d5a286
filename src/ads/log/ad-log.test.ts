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

/** What the platform's log has got since the last look. */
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

test('a value of any kind becomes text', () => {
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

test('a platform’s failure is noted once, and the caller hears it too', () => {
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

test('what the game puts on the platform’s object gets there', () => {
  const card = () => ({ title: '来' });
  Object.assign(host(), { onShareAppMessage: card });
  expect(Reflect.get(platform.object, 'onShareAppMessage')).toBe(card);
  expect({ ...host() }).toMatchObject({ onShareAppMessage: expect.any(Function) });
});

test('calls that throw or are refused are noted, and answer as before', async () => {
  expect(host().share('card')).toBeUndefined();
  await expect(host().pay()).rejects.toBe(7);
  // Its first argument is who the player is.
  host().uploadUserEvent('player', 1);
  expect(entries().map(({ level, key, value }) => [level, key, JSON.parse(value)])).toMatchObject([
    ['error', 'ch.share', { message: 'broken', args: ['card'] }],
    ['error', 'ch.pay', { error: 7, args: [] }],
    ['error', 'ch.uploadUserEvent', { args: [] }],
  ]);
});

test('what goes wrong around the game is noted', () => {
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
