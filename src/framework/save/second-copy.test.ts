import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { storage } from '../../engine';
import { PlayerCache } from './player-cache';
import { isRestoring, keepCopy, restoreCopy } from './second-copy';

const KEY = 'save_tester';
const record = (gold: number): string => JSON.stringify({ total_type: { gold } });

/** Mock of the browser's database, which contains the copies of saves. */
const database = vi.hoisted(() => ({ copies: new Map<string, unknown>(), ready: Promise.resolve() }));
vi.mock('idb-keyval', () => ({
  createStore: () => async (_mode: string, work: (copies: object) => void) =>
    work({ put: (copy: object, key: string) => database.copies.set(key, copy), transaction: {} }),
  get: (key: string) => database.ready.then(() => database.copies.get(key)),
}));

let store: Map<string, string>;
/** Content of the key-value store after the first of the two saves in `beforeEach`. */
let early: Map<string, string>;

beforeEach(() => {
  store = new Map();
  storage.use({
    getItem: (key) => store.get(key) ?? null,
    setItem: (key, text) => void store.set(key, text),
    removeItem: (key) => void store.delete(key),
  });
  for (const gold of [1, 2]) {
    early = new Map(store);
    storage.writeText(KEY, record(gold));
    keepCopy(KEY, record(gold));
  }
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  database.ready = Promise.resolve();
});

it.each([
  ['that is empty gets the copy', () => new Map(), record(2)],
  ['with an older save gets the copy', () => early, record(2)],
  ['with a save from elsewhere is left alone', () => new Map([[KEY, record(9)]]), record(9)],
  ['with a save that was changed from elsewhere is left alone', () => store.set(KEY, record(9)), record(9)],
])('a store %s', async (_, find, expected) => {
  store = find();
  await restoreCopy(KEY);
  expect(store.get(KEY)).toBe(expected);
});

it.each(['{"total_type"', '[]', '{}', undefined])('a damaged copy (%s) replaces nothing', async (text) => {
  store = early;
  database.copies.set(KEY, { count: 9, text });
  await restoreCopy(KEY);
  expect(store.get(KEY)).toBe(record(1));
});

it('waits longer if the page was blocked, but not for ever for a database that never answers', async () => {
  vi.useFakeTimers();
  store = early;
  let open = () => {};
  database.ready = new Promise((answer) => (open = answer));
  void restoreCopy(KEY);
  vi.advanceTimersByTime(5000);
  await vi.advanceTimersByTimeAsync(1000);
  expect(isRestoring()).toBe(true);
  await vi.advanceTimersByTimeAsync(500);
  expect(isRestoring()).toBe(false);
  open();
  await vi.advanceTimersByTimeAsync(0);
  expect(store.get(KEY)).toBe(record(1));
});

it.each([
  [
    'that was empty makes the cloud’s save be downloaded, even if a copy was restored',
    () => new Map(),
    false,
  ],
  ['with a save needs no download', () => early, true],
])('a store %s', async (_, find, hasSave) => {
  store = find();
  const init = vi.spyOn(PlayerCache, 'initCloud');
  const config = { n: 'tester' };
  PlayerCache.i(config);
  await vi.waitFor(() => expect(init).toHaveBeenCalledWith(config, hasSave));
  expect(store.get(KEY)).toBe(record(2));
});
