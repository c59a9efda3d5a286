import { beforeEach, describe, expect, test, vi } from 'vitest';
import { packFiles } from '../../../tools/pack-files';
import { Clock } from '../clock';
import { Loader } from './loader';

/** Holds requests until the test answers them. */
class FakeServer {
  readonly open: { url: string; answer: (content: unknown | null) => void }[] = [];
  request = (url: string, _form: string, answer: (content: unknown | null) => void) => {
    this.open.push({ url, answer });
  };
  answer(url: string, content: unknown | null): void {
    const at = this.open.findIndex((request) => request.url === url);
    this.open.splice(at, 1)[0].answer(content);
  }
}

let time = 0;
let clock: Clock;
let server: FakeServer;
let loader: Loader;

function step(ms = 16): void {
  time += ms;
  clock.begin();
  clock.runTimers();
  clock.runLater();
}

beforeEach(() => {
  time = 0;
  clock = new Clock();
  clock.wallClock = () => time;
  server = new FakeServer();
  loader = new Loader(clock);
  loader.request = server.request;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

test('a file requested several times is loaded and made once; afterwards the callback is called at once', () => {
  const made = { from: 'maker' };
  loader.handle('hierarchy', (_content, _url, done) => done(made));
  const heard: unknown[] = [];
  loader.load('a.lh', (result) => heard.push(result));
  loader.load('a.lh', (result) => heard.push(result));
  expect(server.open).toHaveLength(1);
  server.answer('a.lh', {});
  step();
  expect(heard).toEqual([made, made]);
  loader.load('a.lh', (result) => expect(result).toBe(made));
  expect(loader.get('a.lh')).toBe(made);
});

test('a file that fails three times is requested again and loads', () => {
  const heard: unknown[] = [];
  step();
  loader.load('a.json', (result) => heard.push(result));
  for (let failure = 0; failure < 3; failure++) {
    server.answer('a.json', null);
    expect(server.open).toEqual([]);
    step(600);
  }
  server.answer('a.json', { a: 1 });
  step();
  expect(heard).toEqual([{ a: 1 }]);
});

test('a failed file is requested again until `patience` is over, then gives null', () => {
  loader.patience = 5000;
  const heard: unknown[] = [];
  step();
  loader.load('a.json', (result) => heard.push(result));
  for (let failure = 0; failure < 9; failure++) {
    server.answer('a.json', null);
    step(600);
  }
  expect([heard, server.open.length]).toEqual([[], 1]);
  server.answer('a.json', null);
  step();
  expect([heard, server.open.length]).toEqual([[null], 0]);
});

test('a missing or damaged file gives null, without harm to others, and can be requested again', () => {
  loader.furtherTries = 0;
  loader.handle('hierarchy', () => {
    throw new Error('damaged');
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard: unknown[] = [];
  loader.load(['a.json', 'missing.json', 'b.lh'], (results) => heard.push(results));
  server.answer('b.lh', {});
  server.answer('missing.json', null);
  server.answer('a.json', { a: 1 });
  step();
  expect(heard).toEqual([[{ a: 1 }, null, null]]);
  loader.load('missing.json', () => {});
  expect(server.open.map((request) => request.url)).toEqual(['missing.json']);
});

test('a maker may load further files although the limit of parallel loads is one', () => {
  loader.parallel = 1;
  loader.handle('hierarchy', (_content, _url, done) => loader.load('part.json', done));
  let made: unknown;
  loader.load(['a.lh', 'b.lh'], (result) => {
    made = result;
  });
  expect(server.open).toHaveLength(1);
  server.answer('a.lh', {});
  server.answer('b.lh', {});
  step();
  server.answer('part.json', 'part');
  step();
  expect(made).toEqual(['part', 'part']);
});

test('each frame makes at least one resource, and more only within the budget', () => {
  loader.frameBudget = 15;
  loader.handle('hierarchy', (_content, _url, done) => {
    time += 10;
    done({});
  });
  let count = 0;
  for (const url of ['1.lh', '2.lh', '3.lh']) loader.load(url, () => count++);
  for (const url of ['1.lh', '2.lh', '3.lh']) server.answer(url, {});
  expect(count).toBe(0);
  step();
  expect(count).toBe(2);
  step();
  expect(count).toBe(3);
});

test('`put` stores a value by reference, and `locate` changes only the address that is fetched', () => {
  const tables = { gold: 1 };
  loader.put('data/tables.json', tables);
  loader.locate = (url) => `packaged/${url}`;
  loader.load('data/tables.json', (result) => expect(result).toBe(tables));
  loader.load('x.json', () => {});
  expect(server.open[0].url).toBe('packaged/x.json');
  server.answer('packaged/x.json', 5);
  step();
  expect(loader.get('x.json')).toBe(5);
});

test('only resources that are neither locked nor used are freed', () => {
  const uses = (...parts: string[]) => ({ parts });
  const [picture, shown, waiting, unused] = [uses(), uses('picture'), uses('kept'), uses('gone')];
  const all: Record<string, unknown> = { picture, shown, waiting, unused, kept: uses(), gone: uses() };
  for (const [url, value] of Object.entries(all)) loader.put(url, value);
  const tree = { root: 'shown' };
  loader.put('tree', tree);
  loader.lock('waiting', true);
  const freed: unknown[] = [];
  const add = (url: string, used: Set<unknown>) => {
    used.add(all[url]);
    for (const part of (all[url] as typeof shown).parts) add(part, used);
  };
  loader.keeper = {
    canDrop: (value) => 'parts' in (value as object),
    collect: (user, used) => {
      if (user === tree) add(tree.root, used);
      else for (const part of (user as typeof shown).parts) add(part, used);
    },
    free: (value) => void freed.push(value),
  };
  loader.dropUnused();
  expect(loader.loadedUrls()).toEqual(['picture', 'shown', 'waiting', 'kept', 'tree']);
  expect(freed).toEqual([unused, all.gone]);
});

/** Builds a pack file as the content build does. */
function pack(files: Record<string, string>): ArrayBuffer {
  const entries = Object.entries(files).map(([name, text]): [string, Buffer] => [name, Buffer.from(text)]);
  return new Uint8Array(packFiles(entries)).buffer;
}

test('files of a pack load without a request, and texts in the form that their readers expect', () => {
  const heard: unknown[] = [];
  const hear = (content: unknown) => void heard.push(content);
  const bytes = (text: string) => new TextEncoder().encode(text).buffer;
  const files = {
    'a.json': '{"name":"é"}',
    'b.lh': '{"name":"é"}',
    'c.atlas': 'page é',
    'd.bin': 'x',
    'e.lanit.ls': '{}',
  };
  loader.load('start.pack', hear, undefined, 'pack');
  server.answer('start.pack', pack(files));
  step();
  loader.preloaded.taken = vi.fn();
  loader.load(Object.keys(files), hear);
  step();
  expect(server.open).toEqual([]);
  expect(vi.mocked(loader.preloaded.taken).mock.calls.flat()).toEqual(['a.json', 'b.lh', 'c.atlas']);
  expect(heard).toEqual([true, [{ name: 'é' }, { name: 'Ã©' }, 'page é', bytes('x'), bytes('{}')]]);

  loader.load('https://host/v1/res/far.pack', hear, undefined, 'pack');
  server.answer('https://host/v1/res/far.pack', pack({ 'res/f.json': '5' }));
  step();
  loader.load('https://host/v1/res/f.json', hear);
  step();
  expect(heard.slice(2)).toEqual([true, 5]);
});

test('a truncated pack adds none of its files', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const done = vi.fn();
  loader.load('start.pack', done, undefined, 'pack');
  server.answer('start.pack', pack({ 'a.json': '1', 'b.json': '2' }).slice(0, -1));
  step();
  expect(done).toHaveBeenCalledWith(null);
  expect(loader.preloaded.size).toBe(0);
});

describe('addresses', () => {
  test.each([
    ['res/a.lh', 'base/res/a.lh'],
    ['./x/../a.lh', 'base/a.lh'],
    ['~a.lh', 'root/a.lh'],
    ['/a.lh', '/a.lh'],
    ['http://host/a.lh', 'http://host/a.lh'],
    ['data:image/png;base64,AA', 'data:image/png;base64,AA'],
    ['', 'null path'],
  ])('%s', (path, url) => {
    loader.formatter.basePath = 'base/';
    loader.formatter.rootPath = 'root/';
    expect(loader.formatURL(path)).toBe(url);
  });
});
