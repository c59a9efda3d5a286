import { loader, type Node3D } from '../../engine';
import type { BootSection } from '../start/boot-section';
import { ContentGroups, GroupState } from './content-groups';
import { type ResourceEntry, resourceEntry } from './resource-entry';

export interface GroupLoadOptions {
  /** Everything is done. */
  fcb?: () => void;
  /** A group has arrived. */
  scb?: (group: number) => void;
  /** Receiver of `fcb` when a coroutine waits for the group. */
  caller?: object;
}

/** Tells of every resource id where it lives, and loads the groups into which content is divided. */
export class ResourceRegistry {
  /** Current channel, an index of `W.CH`; -1 for none. */
  static h = 0;
  /** Packaged file names by resource path, and back. */
  static fm: Record<string, string> | null = null;
  static dm: Record<string, string> | null = null;
  /** Preload lists that have arrived. */
  static readonly _SPSS: Record<string, boolean> = {};
  static groups = new ContentGroups();

  private static section: BootSection | null = null;
  private static readonly byId = new Map<number, ResourceEntry>();
  private static readonly byGroup = new Map<number, number[]>();

  /** Load state of each group: 2 once it is there. */
  static get _SPS2(): number[] {
    return this.groups.states;
  }

  /** Reads the groups, which the start needs before the entries. */
  static i1(section: BootSection): void {
    this.section = section;
    this.groups = new ContentGroups(section.sub);
  }

  /** Builds the entries; a later row with the same id replaces the earlier. */
  static init(section: BootSection): void {
    if (this.section !== section) this.i1(section);
    this.byId.clear();
    this.byGroup.clear();
    for (const row of section.rl) {
      const entry = resourceEntry(row, this.groups.folders.get(row[1]) ?? '');
      this.byId.set(entry.id, entry);
      const ids = this.byGroup.get(entry.si);
      if (ids) ids.push(entry.id);
      else this.byGroup.set(entry.si, [entry.id]);
    }
  }

  static entry(id: number): ResourceEntry | undefined {
    return this.byId.get(id);
  }

  /** Ids of a group, in the order of the registry. */
  static idsOf(group: string | number): readonly number[] {
    return this.byGroup.get(this.groups.index(group)) ?? [];
  }

  /** All ids, in the order of the registry. */
  static ids(): number[] {
    return [...this.byId.keys()];
  }

  /** Address of a resource's file. */
  static Res(id: number): string | null {
    return this.byId.get(id)?.path ?? null;
  }

  static typeCode(id: number): number {
    return this.byId.get(id)?.type ?? -1;
  }

  /** The loaded resource, or null. */
  static SP(id: number): unknown | null {
    const path = this.Res(id);
    return path ? (loader.get(path) ?? null) : null;
  }

  /** Place of the child with this name (or one that contains it) in a loaded tree, or -1. */
  static childIndex(id: number, name: string, contains = false): number {
    const { children } = (this.SP(id) ?? {}) as Partial<Node3D>;
    return children?.findIndex((child) => (contains ? child.name.includes(name) : child.name === name)) ?? -1;
  }

  /** Loads the group and then the resource; null arrives for one that cannot be had. */
  static C(id: number, caller: object | null, callback: (made: unknown | null) => void): void {
    const entry = this.byId.get(id);
    if (!entry?.path) {
      console.warn(`No file for resource ${id}`);
      callback.call(caller, null);
      return;
    }
    const { path, si } = entry;
    this.ls(si, { fcb: () => loader.create(path, (made) => callback.call(caller, made)) });
  }

  static c(id: number): Promise<unknown | null> {
    return new Promise((resolve) => this.C(id, null, resolve));
  }

  /** Makes a group's files available. All content is packed with the game, so that is done inside the call. */
  static ls(group: string | number, { scb, fcb }: GroupLoadOptions = {}): void {
    const index = this.groups.index(group);
    if (index >= 0) this._SPS2[index] = GroupState.present;
    scb?.(index);
    fcb?.();
  }

  /** Several groups; `fcb` runs when the last of them has arrived. */
  static loadGroups(groups: readonly number[], { scb, fcb }: GroupLoadOptions): void {
    for (const group of groups) this.ls(group, { scb });
    fcb?.();
  }

  /** All groups of a preload list; a list that does not exist is there at once. */
  static loadList(list: string, caller: object | null, callback: () => void): void {
    this.loadGroups(this.groups.firstPass(list), { fcb: () => callback.call(caller) });
  }

  // Answers of a mini-game platform around the game. This build runs in a web view of its own.
  static readonly ios = false;
  static onMiniGame(): boolean {
    return false;
  }
}
