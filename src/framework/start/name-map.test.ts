import { compress } from 'lz4js';
import { expect, test, vi } from 'vitest';
import { clock, loader } from '../../engine';
import { ResourceRegistry } from '../resources/resource-registry';
import { loadNameMap } from './name-map';

const folders = { m2: {}, sub: { spc: [3, 'start', 'res/start/'] }, rl: [] };

function load(answer: Uint8Array | null): () => void {
  const next = vi.fn();
  loader.request = (_url, _form, done) => done(answer?.slice().buffer ?? null);
  loadNameMap(next, true);
  clock.runTimers();
  return next;
}

test('files are fetched under their packaged names; a bad map costs only itself', () => {
  ResourceRegistry.init(folders);
  loader.furtherTries = 0;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(load(null)).toHaveBeenCalledOnce();
  expect(load(new Uint8Array([1, 2, 3, 4, 5]))).toHaveBeenCalledOnce();
  expect(error).toHaveBeenCalledOnce();
  expect(loader.locate('res/start/a.lh')).toBe('res/start/a.lh');

  loader.forget('names.map');
  const names = { '3/soldiers/Player1.lh': 'a1.bin', '0/loading/Loading.bin': 'b2.bin' };
  expect(load(compress(new TextEncoder().encode(JSON.stringify(names))))).toHaveBeenCalledOnce();
  expect(loader.locate('res/start/soldiers/Player1.lh')).toBe('a1.bin');
  expect(loader.locate('loading/Loading.bin')).toBe('b2.bin');
  expect(loader.locate('other.json')).toBe('other.json');
  const outside = 'https://files/2/7/';
  expect(loader.locate(`${outside}res/start/soldiers/Player1.lh`)).toBe(`${outside}a1.bin`);
  expect(loader.locate('https://files/other.json')).toBe('https://files/other.json');
  expect(ResourceRegistry.dm?.['b2.bin']).toBe('loading/Loading.bin');
});
