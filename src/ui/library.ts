import type { Picture } from '../display';
import type { PackageFile } from './package-file';
import { type PackageItem, UIPackage } from './package-item';
import type { UIComponent } from './ui-component';

export type ComponentClass = new () => UIComponent;

const PREFIX = 'ui://';

/** The loaded packages, and the classes that are bound to their items. */
class Library {
  private readonly packages = new Map<string, UIPackage>();
  private readonly classes = new Map<string, ComponentClass>();

  add(layout: PackageFile, atlases: readonly Picture[]): void {
    const known = this.packages.get(layout.name)?.items;
    this.packages.set(layout.name, new UIPackage(layout, atlases, known));
  }

  find(packageName: string, itemName: string): PackageItem | null {
    return this.packages.get(packageName)?.items.get(itemName) ?? null;
  }

  /** Finds an item by its address "ui://Package/Item", or by its name in the package `home`. */
  findByAddress(address: string, home?: UIPackage): PackageItem | null {
    if (!address.startsWith(PREFIX)) return home?.items.get(address) ?? null;
    const [packageName, itemName] = address.slice(PREFIX.length).split('/');
    return this.find(packageName, itemName);
  }

  /** Sets the class with which an item is created from now on. The item's package needn't be loaded yet. */
  bind(address: string, type: ComponentClass): void {
    this.classes.set(address, type);
  }

  classOf(item: PackageItem): ComponentClass | undefined {
    return this.classes.get(item.url);
  }
}

export const library = new Library();
