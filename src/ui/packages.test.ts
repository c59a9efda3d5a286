import { beforeEach, expect, test, vi } from 'vitest';
import { loader } from '../engine';
import { packPackage, unpackPackage } from './package-codec';
import type { PackageFile } from './package-file';
import { packages } from './packages';
import { runFrames } from './testing/test-stage';
import { UIComponent } from './ui-component';
import { UILoader } from './ui-loader';

const layout = (name: string) => ({
  name,
  items: { Main: { kind: 'component', width: 10, height: 10 } as const },
});

beforeEach(() => {
  loader.furtherTries = 0;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

test('a package file gives back its layout and pictures; a damaged one is refused', () => {
  const packed = packPackage({
    layout: layout('金币'),
    atlases: [new Uint8Array([1, 2]), new Uint8Array([3])],
  });
  const { layout: read, atlases } = unpackPackage(packed);
  expect([read.name, atlases.map((atlas) => [...atlas])]).toEqual(['金币', [[1, 2], [3]]]);
  expect(() => unpackPackage(packed.subarray(0, packed.length - 1))).toThrow('cut off');
});

test('packages load only once; the callback comes at once if they are loaded, and also if loading fails', () => {
  const asked: string[] = [];
  loader.request = (url, _form, done) => {
    asked.push(url);
    if (url.includes('Missing')) done(null);
    else if (url.includes('Damaged')) done(new Uint8Array([9, 0, 0, 0]).buffer);
    else done(packPackage({ layout: layout('Home'), atlases: [] }).buffer);
  };
  const log: string[] = [];
  packages.load(['ui/Home', 'ui/Missing', 'ui/Damaged'], () => log.push('all'));
  packages.load('ui/Home', () => log.push('home'));
  expect([log, packages.create('Home', 'Main')]).toEqual([[], null]);
  runFrames(100);
  expect([...log].sort()).toEqual(['all', 'home']);
  packages.load('ui/Home', () => log.push('again'));
  expect(log).toContain('again');
  expect(asked.filter((url) => url.includes('Home'))).toHaveLength(1);
  expect(packages.create('Home', 'Main')?.width).toBe(10);
});

test('a package loads after those it needs, and these can add items to an existing package', () => {
  const files: Record<string, PackageFile> = {
    'start/Pictures.bin': layout('Pictures'),
    'later/Pictures.bin': { name: 'Pictures', items: { Late: layout('').items.Main } },
    'later/Shop.bin': { ...layout('Shop'), needs: ['later/Pictures'] },
  };
  let isThere = false;
  loader.request = (url, _form, done) =>
    done(
      isThere || !url.startsWith('later/P') ? packPackage({ layout: files[url], atlases: [] }).buffer : null,
    );
  const made = () =>
    ['Pictures/Main', 'Pictures/Late', 'Shop/Main'].map((path) => {
      const [name, item] = path.split('/');
      return packages.find(name, item) !== null;
    });
  packages.load(['start/Pictures', 'later/Shop'], () => {});
  runFrames(100);
  expect(made()).toEqual([true, false, false]);
  isThere = true;
  packages.load('later/Shop', () => {});
  runFrames(100);
  expect(made()).toEqual([true, true, true]);
});

test('a component built in advance starts only when it is created, and is used once', () => {
  const begun = vi.fn();
  class Offer extends UIComponent {
    override onConstruct(): void {
      begun();
    }
  }
  packages.add(layout('Offers'));
  packages.bind('ui://Offers/Main', Offer);
  packages.makeAhead('Offers', 'Main');
  packages.makeAhead('Offers', 'Main');
  expect(begun).not.toHaveBeenCalled();
  const first = packages.create('Offers', 'Main');
  expect(begun).toHaveBeenCalledTimes(1);
  expect(packages.create('Offers', 'Main')).not.toBe(first);
  expect(begun).toHaveBeenCalledTimes(2);
});

test('a picture from the web is fitted into its box, and is not cached', () => {
  const address = 'https://ads.invalid/a.png';
  loader.put(address, { width: 200, height: 100 });
  const place = new UILoader({});
  place.setSize(100, 100);
  place.url = address;
  const [{ width, scaleX, y }] = place.node.children;
  expect([width, scaleX, y]).toEqual([200, 0.5, 25]);
  expect(loader.get(address)).toBeUndefined();
});
