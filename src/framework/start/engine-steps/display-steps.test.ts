import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cacheTextWidths, DisplayNode, stage, TextNode, useMouseList } from '../../../display';
import { CompressedPicture, loader } from '../../../engine';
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

/** One red block of four by four pixels. */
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

test('devices that can take compressed pictures, the plain one where there is none', async () => {
  installPictureFormat(1, device({}));
  const red = (await load('a/red.png')) as CompressedPicture;
  expect(red).toBeInstanceOf(CompressedPicture);
  expect([red.width, red.format, red.levels[0].length]).toEqual([4, 0x93b0, 16]);
  expect(await load('a/blue.jpg')).toBe('plain');
  expect(asked).toEqual(['arraybuffer a/red.ktx', 'arraybuffer a/blue.ktx', 'image a/blue.jpg']);
});

test('others fetch pictures from outside, unless the mode leaves them alone', () => {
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

test('in the list of listeners the newest one under the pointer wins', () => {
  const find = useMouseList();
  const add = (parent: DisplayNode, x: number) => {
    const node = parent.addChild(new DisplayNode());
    node.x = x;
    node.setSize(100, 100);
    return node;
  };
  const [low, high] = [add(stage, 0), add(stage, 50)];
  const heard = vi.fn();
  high.on('click', high, heard);
  low.on('click', low, heard);
  expect([find(75, 50), find(120, 50), find(300, 300)]).toEqual([low, high, null]);
  low.visible = false;
  expect(find(75, 50)).toBe(high);
  low.visible = true;
  low.off('click', low, heard);
  expect(find(75, 50)).toBe(high);
  high.destroy();
  expect(find(75, 50)).toBeNull();
});

test('texts of one length share the width of the first', () => {
  cacheTextWidths();
  const small = new TextNode('ab', { size: 20 });
  const large = new TextNode('cd', { size: 40 });
  expect([large.width, new TextNode('中', { size: 40 }).width]).toEqual([small.width, small.width]);
  expect(large.height).toBe(small.height * 2);
  expect(new TextNode('abc', { size: 20 }).width).toBeGreaterThan(small.width);
});
