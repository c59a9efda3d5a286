import { afterEach, beforeEach, expect, test } from 'vitest';
import { cacheTextWidths, DisplayNode, pointers, stage, TextNode, useMouseList } from '../../../display';
import { CompressedPicture, clock, loader } from '../../../engine';
import { ResourceRegistry } from '../../resources/resource-registry';
import { installPictureFormat } from './picture-format';

const { request, formatURL } = loader;
let asked: string[];

beforeEach(() => {
  asked = [];
  loader.request = (url, form, done) => {
    asked.push(`${form} ${url}`);
    done(url.endsWith('red.ktx') ? compressedFile() : url.endsWith('.ktx') ? null : 'plain');
  };
  Object.assign(ResourceRegistry, { base_url: 'https://far', h: 3 });
});
afterEach(() => {
  Object.assign(loader, { request, formatURL });
  Object.assign(ResourceRegistry, { base_url: '', h: 0 });
});

/** A compressed picture of four by four red pixels. */
function compressedFile(): ArrayBuffer {
  const bytes = new ArrayBuffer(84);
  const view = new DataView(bytes);
  [0xab, 0x4b, 0x54, 0x58, 0x20, 0x31, 0x31, 0xbb, 0x0d, 0x0a, 0x1a, 0x0a].forEach((value, i) => {
    view.setUint8(i, value);
  });
  for (const [at, value] of [
    [28, 0x93b0],
    [36, 4],
    [40, 4],
    [56, 1],
    [64, 16],
  ]) {
    view.setUint32(at, value, true);
  }
  return bytes;
}

const load = (url: string) =>
  new Promise((done) => {
    loader.request(url, 'image', done);
  });
const device = (extension: object | null) => ({ getExtension: () => extension }) as never;

test('devices that support compressed pictures load them, or the plain picture if there is none', async () => {
  installPictureFormat(1, device({}));
  const red = (await load('a/red.png')) as CompressedPicture;
  expect(red).toBeInstanceOf(CompressedPicture);
  expect([red.width, red.format, red.levels[0].length]).toEqual([4, 0x93b0, 16]);
  expect(await load('a/blue.jpg')).toBe('plain');
  expect(asked).toEqual(['arraybuffer a/red.ktx', 'arraybuffer a/blue.ktx', 'image a/blue.jpg']);
});

test('the pages of an atlas are loaded with it, one after another', () => {
  const { request: answer } = loader;
  loader.request = (url, form, done) => {
    if (form !== 'json') return answer(url, form, done);
    done({ frames: {}, meta: url.endsWith('two.atlas') ? { image: 'red.png,blue.png' } : {} });
  };
  installPictureFormat(1, device({}));
  const news: unknown[] = [];
  const hear = (made: unknown) => news.push(made);
  const loadAtlas = (url: string) => {
    loader.load(url, hear, (part) => news.push(part), 'atlas');
    for (let frame = 0; frame < 4; frame++) {
      clock.begin();
      clock.runTimers();
    }
  };
  loadAtlas('a/two.atlas');
  expect(asked).toEqual(['arraybuffer a/red.ktx', 'arraybuffer a/blue.ktx', 'image a/blue.png']);
  expect(news).toEqual([0.6, 1, { frames: {}, meta: { image: 'red.png,blue.png' } }]);
  loadAtlas('a/one.atlas');
  expect(asked.slice(3)).toEqual(['arraybuffer a/one.ktx', 'image a/one.png']);
  expect(news.slice(3, 5)).toEqual([0.3 + 0.6, 1]);
});

test('other devices load pictures from the remote server, except in mode 100', () => {
  const paths = ['a.png', 'file:///x/bin/a.jpg', 'http://host/a.png', 'a.lh'];
  for (const mode of [undefined, 0, '', 100, '100']) installPictureFormat(mode, device(null));
  expect(loader.formatURL).toBe(formatURL);
  installPictureFormat('1', device(null));
  expect(paths.map((path) => loader.formatURL(path))).toEqual([
    'https://far/3/nocache/a.png',
    'https://far/3/nocache/a.jpg',
    'http://host/a.png',
    'a.lh',
  ]);
});

test('searching the list of listening nodes finds the same node as walking the tree', () => {
  const walk = pointers.find;
  const find = useMouseList();
  const add = (parent: DisplayNode, x: number, width: number) => {
    const node = parent.addChild(new DisplayNode());
    node.x = x;
    node.setSize(width, 100);
    return node;
  };
  const far = add(stage.behind, 0, 600);
  const panel = add(stage, 0, 400);
  const [low, high, covered] = [add(panel, 0, 100), add(panel, 50, 100), add(panel, 200, 100)];
  const dialog = add(stage, 200, 100);
  // The dialog blocks presses, although it has no listener.
  dialog.solid = true;
  for (const node of [high, covered, low, panel, far, stage]) node.on('click', node, () => {});
  const nodesAt = (search: typeof find) => [25, 75, 170, 250, 350, 500].map((x) => search(x, 50));
  expect(nodesAt(find)).toEqual([low, high, panel, dialog, panel, far]);
  expect(nodesAt(find)).toEqual(nodesAt(walk));
  high.visible = false;
  dialog.destroy();
  expect(nodesAt(find)).toEqual([low, low, panel, covered, panel, far]);
  expect(find(700, 50)).toBeNull();
  for (const node of [far, panel]) node.destroy();
});

test('texts with the same number of characters share the width of the first one', () => {
  cacheTextWidths();
  const small = new TextNode('ab', { size: 20 });
  const large = new TextNode('cd', { size: 40 });
  expect([large.width, new TextNode('中', { size: 40 }).width]).toEqual([small.width, small.width]);
  expect(large.height).toBe(small.height * 2);
  expect(new TextNode('abc', { size: 20 }).width).toBeGreaterThan(small.width);
});
