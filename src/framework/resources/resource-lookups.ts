import { loader } from '../../engine';
import type { Node3D } from '../../scene3d';
import { poolLimits } from '../pools/pool-keys';
import type { BootSection, PoolRow } from '../start/boot-section';
import { ContentGroups } from './content-groups';
import { ResourceEntry } from './resource-entry';

/** Where files come from: the package, or outside when their row says so, or always outside. */
export enum LoadMode {
  package = 0,
  outside = 1,
  byRow = 2,
  outsideToo = 3,
}

/** Its entries are there from the first moment. */
export const BASE_GROUP = 1;

/** What the registry knows of every resource id: its group, its file and where that lies. */
export class ResourceLookups {
  /** Current channel, an index of `W.CH`; -1 for none. */
  static h = 0;
  /** Address of the content outside; empty for none. */
  static base_url = '';
  /** Packaged file names by resource path, and back. */
  static fm: Record<string, string> | null = null;
  static dm: Record<string, string> | null = null;
  /** Preload lists that have arrived. */
  static readonly _SPSS: Record<string, boolean> = {};
  /** Pools that are filled with their group, by group. */
  static readonly rp = new Map<number, readonly PoolRow[]>();
  static groups = new ContentGroups();

  protected static mode = LoadMode.byRow;
  protected static section: BootSection | null = null;
  protected static readonly byId = new Map<number, ResourceEntry>();
  protected static readonly byGroup = new Map<number, number[]>();

  /** Load state of each group: 2 once it is there. */
  static get _SPS2(): number[] {
    return this.groups.states;
  }
  /** Does a phone maker's runtime have the groups apart, and where? */
  static get spe(): boolean {
    return this.section?.pub?.spe ?? true;
  }
  static get _OPP(): Readonly<Record<string, string>> {
    return this.groups.moved;
  }

  /** Reads the groups, which the start needs before the entries. */
  static i1(section: BootSection): void {
    this.section = section;
    this.base_url = section.base_url ?? '';
    this.groups = new ContentGroups(section);
  }

  /** Builds the entries; a later row with the same id replaces the earlier. */
  static init(section: BootSection): void {
    if (this.section !== section) this.i1(section);
    this.byId.clear();
    this.byGroup.clear();
    const folderOf = (group: number) => this.groups.folders.get(group) ?? '';
    for (const row of section.rows ?? section.rl) {
      const entry =
        'id' in row ? ResourceEntry.c(row, folderOf(row.t)) : ResourceEntry.c2(row, folderOf(row[1]), this.h);
      this.byId.set(entry.id, entry);
      const ids = this.byGroup.get(entry.si);
      if (ids) ids.push(entry.id);
      else this.byGroup.set(entry.si, [entry.id]);
    }
    this.readPools(section.rp ?? {});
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

  /** How many ids lie between two, these included, and which is the k-th of them, from 0 on; -1 for none. */
  static countInRange(low: number, high: number): number {
    return this.ids().filter((id) => id >= low && id <= high).length;
  }
  static idInRange(k: number, low: number, high: number): number {
    return this.ids().filter((id) => id >= low && id <= high)[k] ?? -1;
  }

  /** By path, or by the file's name up to its first dot; the last of several. */
  static entryByPath(path: string): ResourceEntry | undefined {
    return [...this.byId.values()].filter((entry) => entry.path === path).pop();
  }
  static idByPath(path: string): number {
    return this.entryByPath(path)?.id ?? -1;
  }
  static idByName(name: string): number {
    return [...this.byId.values()].filter(({ path }) => path && baseName(path) === name).pop()?.id ?? -1;
  }
  static urlByName(name: string): string | null {
    return this.Res(this.idByName(name));
  }

  /** Address of a resource's file. */
  static Res(id: number): string | null {
    const entry = this.byId.get(id);
    if (!entry?.path) return null;
    const { mode } = this;
    const isOutside = mode === LoadMode.byRow ? entry.flagOf(this.h) === 1 : mode !== LoadMode.package;
    return isOutside ? this.outside(entry) + entry.path : entry.path;
  }

  static setLoadMode(mode: LoadMode): void {
    this.mode = mode;
  }

  static typeCode(id: number): number {
    return this.byId.get(id)?.type ?? -1;
  }

  /** The loaded resource, or null; true for one that is always there. */
  static SP(id: number): unknown | null {
    const path = this.Res(id);
    if (!path) return null;
    return loader.get(path) ?? (this.byId.get(id)?.si === BASE_GROUP ? true : null);
  }

  /** Place of the child with this name (or one that contains it) in a loaded tree, or -1. */
  static childIndex(id: number, name: string, contains = false): number {
    const { children } = (this.SP(id) ?? {}) as Partial<Node3D>;
    return children?.findIndex((child) => (contains ? child.name.includes(name) : child.name === name)) ?? -1;
  }

  /** Folder of a file's version outside. */
  protected static outside(entry: ResourceEntry): string {
    return `${this.base_url}/${this.h}/${entry.versionOf(this.h)}/`;
  }

  private static readPools(pools: NonNullable<BootSection['rp']>): void {
    this.rp.clear();
    for (const [name, rows] of Object.entries(pools)) {
      this.rp.set(this.groups.index(name), rows);
      for (const [ids, , [limit, frames]] of rows) {
        if (ids.length !== 1 || (poolLimits.get(ids[0])?.[0] ?? -1) >= limit) continue;
        poolLimits.set(ids[0], [limit, frames || -1]);
      }
    }
  }
}

/** Empty for a name without a dot. */
function baseName(path: string): string {
  const name = path.slice(path.lastIndexOf('/') + 1);
  return name.slice(0, Math.max(name.indexOf('.'), 0));
}
