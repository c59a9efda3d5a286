import { drawSoon, type Picture, type PictureContent, pictureOf } from '../display';
import { guarded, loader, pictureFromBytes, unlessDamaged } from '../engine';
import { assemble, begin, createComponent } from './construction';
import { type ComponentClass, library } from './library';
import { type PackedPackage, unpackPackage } from './package-codec';
import type { PackageFile } from './package-file';
import type { PackageItem } from './package-item';
import type { UIComponent } from './ui-component';

/** Loads UI packages and creates the components in them. */
class Packages {
  /** File extension of packages: "loading/Loading" is fetched as "loading/Loading.bin". */
  extension = 'bin';
  private readonly loaded = new Set<string>();
  private readonly waiting = new Map<string, (() => void)[]>();
  private readonly ahead = new Map<PackageItem, UIComponent>();

  /**
   * Loads packages by path, such as "loading/Loading". Calls `done` when all have been tried, at once if all are loaded
   * already. The items of a package that fails to load are missing.
   */
  load(directories: string | readonly string[], done: () => void): void {
    const missing = [directories].flat().filter((directory) => !this.loaded.has(directory));
    let left = missing.length;
    if (left === 0) done();
    for (const directory of missing) {
      this.fetch(directory, () => {
        left -= 1;
        if (left === 0) done();
      });
    }
  }

  /** Number of packages that are being fetched or decoded. */
  get pending(): number {
    return this.waiting.size;
  }

  /** Adds a package that doesn't come from a file. */
  add(layout: PackageFile, atlases: readonly Picture[] = []): void {
    library.add(layout, atlases);
  }

  find(packageName: string, itemName: string): PackageItem | null {
    return library.find(packageName, itemName);
  }

  /** Creates the component `itemName`; null if the package has none. `type` replaces the class bound to the item. */
  create(packageName: string, itemName: string, type?: ComponentClass): UIComponent | null {
    const item = library.find(packageName, itemName);
    const ready = item && !type && this.ahead.get(item);
    if (!ready) return item && createComponent(item, type);
    this.ahead.delete(item);
    return begin(ready);
  }

  /**
   * Creates the component for the next call of `create` and uploads its graphics, so that opening it doesn't slow down
   * a frame.
   */
  makeAhead(packageName: string, itemName: string): void {
    const item = library.find(packageName, itemName);
    const made = item && !this.ahead.has(item) && assemble(item);
    if (!made) return;
    this.ahead.set(item, made);
    drawSoon(made.node);
  }

  /** Sets the class with which an item ("ui://Package/Item") is created from now on. */
  bind(address: string, type: ComponentClass): void {
    library.bind(address, type);
  }

  private fetch(directory: string, done: () => void): void {
    const others = this.waiting.get(directory);
    if (others) {
      others.push(done);
      return;
    }
    this.waiting.set(directory, [done]);
    const finish = (loaded: boolean) => {
      if (loaded) this.loaded.add(directory);
      const callbacks = this.waiting.get(directory) ?? [];
      this.waiting.delete(directory);
      for (const callback of callbacks) guarded(callback, this);
    };
    const url = `${directory}.${this.extension}`;
    loader.load(
      url,
      (content) => {
        const packed = content
          ? unlessDamaged(url, () => unpackPackage(new Uint8Array(content as ArrayBuffer)))
          : null;
        // Frees the packed bytes in the loader's cache.
        loader.forget(url);
        const needs = packed?.layout.needs ?? [];
        this.load(needs, () => {
          if (packed && needs.every((one) => this.loaded.has(one))) this.unpack(packed, () => finish(true));
          else finish(false);
        });
      },
      undefined,
      'package',
    );
  }

  private unpack({ layout, atlases }: PackedPackage, done: () => void): void {
    const pictures: Picture[] = [];
    let left = atlases.length;
    const finish = () => {
      library.add(layout, pictures);
      // Uploads the pictures to the GPU in advance, one per frame, so that opening a screen doesn't slow down a frame.
      pictures.forEach(drawSoon);
      done();
    };
    if (left === 0) finish();
    atlases.forEach((bytes, at) => {
      const take = (content: PictureContent | null) => {
        if (content) pictures[at] = pictureOf(content);
        left -= 1;
        if (left === 0) finish();
      };
      pictureFromBytes(bytes as Uint8Array<ArrayBuffer>, false, take);
    });
  }
}

export const packages = new Packages();
