import { afterEach, expect, test, vi } from 'vitest';
import { loader } from '../../engine';
import { movedPath } from '../scenes/scene-folders';
import { RuntimeFiles } from './runtime-files';
import { skeletonFiles } from './skeleton-files';

afterEach(() => vi.unstubAllGlobals());

test('the path of a scene file follows the longest moved folder in it', () => {
  const folders = { 'a/': 'x/', 'a/b/': 'b/' };
  const rows = [
    ['a/b/c/home.scene', 'b/c/home.scene'],
    ['a/c/home.scene', 'x/c/home.scene'],
    ['d/home.scene', 'd/home.scene'],
    ['home.scene', 'home.scene'],
    ['/home.scene', '/home.scene'],
  ];
  for (const [path, place] of rows) expect(movedPath(path, folders)).toBe(place);
});

test('a skeleton consists of a data file and an atlas next to it', () => {
  expect(skeletonFiles('sk/hero.skel')).toEqual({
    data: 'sk/hero.bin',
    atlas: 'sk/hero.atlas',
    form: 'arraybuffer',
  });
  expect(skeletonFiles('sk/hero.json', 3)).toEqual({
    data: 'sk/hero.json',
    atlas: 'sk/hero.atlas',
    form: 'text',
  });
  expect(skeletonFiles('sk/hero.json').form).toBe('json');
});

test('local files are read through the app if it offers that, except pictures', async () => {
  const before = loader.request;
  const others: string[] = [];
  loader.request = (url, _form, done) => {
    others.push(url);
    done('fetched');
  };
  const files: Record<string, string> = { 'a.json': '{"a":1}', 'a.txt': 'text', 'bad.json': '{' };
  const bytes = new ArrayBuffer(3);
  const readFileSync = (path: string, encoding?: string) => {
    if (!(path in files)) throw new Error('no such file');
    return encoding ? files[path] : bytes;
  };
  vi.stubGlobal('loadRuntime', () => ({ readFileSync }));
  RuntimeFiles.__init__();
  const ask = (url: string, form: Parameters<typeof loader.request>[1]) =>
    new Promise((done) => {
      loader.request(url, form, done);
    });
  expect(
    await Promise.all([
      ask('file://a.json', 'json'),
      ask('a.txt', 'text'),
      ask('a.txt', 'arraybuffer'),
      ask('bad.json', 'json'),
      ask('lost.json', 'json'),
      ask('http://host/a.json', 'json'),
      ask('a.png', 'image'),
    ]),
  ).toEqual([{ a: 1 }, 'text', bytes, null, null, 'fetched', 'fetched']);
  expect(others).toEqual(['http://host/a.json', 'a.png']);
  loader.request = before;
});
