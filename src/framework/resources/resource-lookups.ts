import { loader } from '../../engine';
import type { Node3D } from '../../scene3d';
import { poolLimits } from '../pools/pool-keys';
import type { BootSection, PoolRow } from '../start/boot-section';
import { ContentGroups } from './content-groups';
import { ResourceEntry } from './resource-entry';

/**
 * Where files are loaded from: the app's own package, the remote server (`outside` and `outsideToo` do the same), or
 * the one that the file's registry row names (`byRow`).
 */
export enum LoadMode {
  package = 0,
  outside = 1,
  byRow = 2,
  outsideToo = 3,
}

/** Content group whose resources are always available. */
export const BASE_GROUP = 1;

/** Finds resources by id, path or name: their content group, file and address. */
export class ResourceLookups {
  /** Index of the current release channel; -1 for none. */
  static h = 0;
  /** Address of the remote content server; empty for none. */
  static base_url = '';
  /** `fm`: a file's name in the app's package, by resource path. `dm`: the resource path, by that name. */
  static fm: Record<string, string> | null = null;
  static dm: Record<string, string> | null = null;
  /** Names of the preload lists that are loaded. */
  static readonly _SPSS: Record<string, boolean> = {};
  /** Pools to fill when a content group is loaded, by group. */
  static readonly rp = new Map<number, readonly PoolRow[]>();
  static groups = new ContentGroups();

  protected static mode = LoadMode.byRow;
  protected static section: BootSection | null = null;
  protected static readonly byId = new Map<number, ResourceEntry>();
  protected static readonly byGroup = new Map<number, number[]>();

  /** Load state of each group, a value of `GroupState`. */
  static get _SPS2(): number[] {
    return this.groups.states;
  }
  /** True if the content groups are separate packages, which the phone app around the game has to fetch. */
  static get spe(): boolean {
    return this.section?.pub?.spe ?? true;
  }
  static get _OPP(): Readonly<Record<string, string>> {
    return this.groups.moved;
  }

  /** Reads only the content groups, which the start-up needs before the resource entries. */
  static i1(section: BootSection): void {
    this.section = section;
    this.base_url = section.base_url ?? '';
    this.groups = new ContentGroups(section);
  }

  /** Creates the resource entries from the registry's rows. A later row with the same id replaces the earlier one. */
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

  /** Ids of the resources in a content group, in the order of the registry. */
  static idsOf(group: string | number): readonly number[] {
    return this.byGroup.get(this.groups.index(group)) ?? [];
  }

  /** Ids of all resources, in the order of the registry. */
  static ids(): number[] {
    return [...this.byId.keys()];
  }

  /** Number of resource ids from `low` to `high`, both included. `idInRange` returns the k-th (from 0), or -1. */
  static countInRange(low: number, high: number): number {
    return this.ids().filter((id) => id >= low && id <= high).length;
  }
  static idInRange(k: number, low: number, high: number): number {
    return this.ids().filter((id) => id >= low && id <= high)[k] ?? -1;
  }

  /** The following functions find a resource by path, or by file name up to the first dot. The last match counts. */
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

  /** Address of a resource's file; null if there is none. */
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

  /** The resource if it is loaded, else null. In the base group, which is always available, `true` instead of null. */
  static SP(id: number): unknown | null {
    const path = this.Res(id);
    if (!path) return null;
    return loader.get(path) ?? (this.byId.get(id)?.si === BASE_GROUP ? true : null);
  }

  /** Index of the child with this name in a loaded tree, or -1. With `contains`, part of the name is enough. */
  static childIndex(id: number, name: string, contains = false): number {
    const { children } = (this.SP(id) ?? {}) as Partial<Node3D>;
    return children?.findIndex((child) => (contains ? child.name.includes(name) : child.name === name)) ?? -1;
  }

  /** Remote folder with the current version of a file. */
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

/** File name up to the first dot; empty for a name without a dot. */
function baseName(path: string): string {
  const name = path.slice(path.lastIndexOf('/') + 1);
  return name.slice(0, Math.max(name.indexOf('.'), 0));
}
