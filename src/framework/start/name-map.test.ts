import { compress } from 'lz4js';
import { expect, test, vi } from 'vitest';
import { loader } from '../../engine';
import { holdClock, passTime } from '../../engine/testing/held-clock';
import { ResourceRegistry } from '../resources/resource-registry';
import { loadNameMap } from './name-map';

holdClock();

test('the start doesn’t wait for a missing name map, which is requested until a valid one arrives', () => {
  const names = { '3/soldiers/Player1.lh': 'a1.bin', '0/loading/Loading.bin': 'b2.bin' };
  const good = compress(new TextEncoder().encode(JSON.stringify(names)));
  const answers = [null, new Uint8Array([1, 2, 3, 4, 5]), new TextEncoder().encode('<html>'), good];
  ResourceRegistry.init({ m2: {}, sub: { spc: [3, 'start', 'res/start/'] }, rl: [] });
  loader.furtherTries = 0;
  loader.request = (_url, _form, done) => done(answers.shift()?.slice().buffer ?? null);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const next = vi.fn();
  loadNameMap(next, true);
  passTime(0);
  expect(next).toHaveBeenCalledOnce();
  for (const wanted of [2, 1, 0]) {
    expect(loader.locate('res/start/a.lh')).toBe('res/start/a.lh');
    passTime(3000);
    expect(answers).toHaveLength(wanted);
    passTime(0);
  }
  expect(error).toHaveBeenCalledTimes(2);

  expect(loader.locate('res/start/soldiers/Player1.lh')).toBe('a1.bin');
  expect(loader.locate('loading/Loading.bin')).toBe('b2.bin');
  expect(loader.locate('other.json')).toBe('other.json');
  const outside = 'https://files/2/7/';
  expect(loader.locate(`${outside}res/start/soldiers/Player1.lh`)).toBe(`${outside}a1.bin`);
  expect(loader.locate('https://files/other.json')).toBe('https://files/other.json');
  expect(ResourceRegistry.dm?.['b2.bin']).toBe('loading/Loading.bin');
  passTime(10_000);
  expect(next).toHaveBeenCalledOnce();
});
