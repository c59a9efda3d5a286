import { drawSoon, type Picture, type PictureContent, pictureOf } from '../display';
import { guarded, loader, pictureFromBytes, unlessDamaged } from '../engine';
import { assemble, begin, createComponent } from './construction';
import { type ComponentClass, library } from './library';
import { type PackedPackage, unpackPackage } from './package-codec';
import type { PackageFile } from './package-file';
import type { PackageItem } from './package-item';
import type { UIComponent } from './ui-component';

/** Loads packages and makes what they hold. */
class Packages {
  /** The file of a directory is its path, a dot and this. */
  extension = 'bin';
  private readonly loaded = new Set<string>();
  private readonly waiting = new Map<string, (() => void)[]>();
  private readonly ahead = new Map<PackageItem, UIComponent>();

  /**
   * Takes directories such as "loading/Loading". Calls back inside the call when all are loaded, and also when one
   * can't be had: what it should hold is missing then.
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

  /** Packages on their way, or whose pictures are being decoded. */
  get pending(): number {
    return this.waiting.size;
  }

  /** For packages that don't come from a file. */
  add(layout: PackageFile, atlases: readonly Picture[] = []): void {
    library.add(layout, atlases);
  }

  find(packageName: string, itemName: string): PackageItem | null {
    return library.find(packageName, itemName);
  }

  /** Null when the package isn't loaded or has no such component. A class given here goes before the bound one. */
  create(packageName: string, itemName: string, type?: ComponentClass): UIComponent | null {
    const item = library.find(packageName, itemName);
    const ready = item && !type && this.ahead.get(item);
    if (!ready) return item && createComponent(item, type);
    this.ahead.delete(item);
    return begin(ready);
  }

  /** Makes the next instance of the item before it is wanted, and its picture: a moment of play has no time for that. */
  makeAhead(packageName: string, itemName: string): void {
    const item = library.find(packageName, itemName);
    const made = item && !this.ahead.has(item) && assemble(item);
    if (!made) return;
    this.ahead.set(item, made);
    drawSoon(made.node);
  }

  /** Every later instance of the item ("ui://Package/Item") will be of this class. */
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
        // The bytes are not needed again.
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
      // A frame that opens a screen has enough to do.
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
