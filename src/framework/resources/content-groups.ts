import { host } from '../../engine';
import type { BootSection, NamedGroups } from '../start/boot-section';

/** Load state of a group of game files. They can be used from `present` on or, if they come in a pack, `unpacked`. */
export const GroupState = { absent: 0, loading: 1, present: 2, unpacking: 3, unpacked: 4 } as const;

/** The groups into which the game's files are divided, with their folders, load states and preload lists. */
export class ContentGroups {
  readonly states: number[] = [];
  readonly folders = new Map<number, string>();
  /** A group's folder in some phone makers' runtimes, by the group's usual folder. */
  readonly moved: Record<string, string> = {};
  /** `main`: groups that come with the program itself. `packed`: groups that each come as a single pack file. */
  readonly main: ReadonlySet<number>;
  readonly packed: ReadonlySet<number>;
  /** File name of a group's pack. */
  readonly packFile: string;
  private readonly names = new Map<number, string>();
  private readonly indexes = new Map<string, number>();
  private readonly first: ReadonlyMap<string, number[]>;
  private readonly second: ReadonlyMap<string, number[]>;
  private readonly needed: ReadonlyMap<string, number[]>;

  constructor({ sub = {}, pub = {} }: Pick<BootSection, 'sub' | 'pub'> = {}) {
    const triples = sub.spc ?? [];
    for (let i = 0; i + 2 < triples.length; i += 3) {
      const [index, name, folder] = [Number(triples[i]), String(triples[i + 1]), String(triples[i + 2])];
      this.names.set(index, name);
      this.indexes.set(name, index);
      this.folders.set(index, folder);
      this.states[index] = GroupState.absent;
      this.moved[folder] = `${name}/`;
    }
    this.main = new Set((pub.esp ?? []).map((group) => this.index(group)));
    this.packed = new Set((pub.pkl ?? []).map((group) => this.index(group)));
    const isRenamed = (host.name === 'wx' || host.name === 'qq') && (pub.pk ?? 0) >= 1;
    this.packFile = isRenamed ? '0.bin' : '0.pak';
    if ((pub.spe ?? true) && host.quickGame && !host.honor) this.move();
    this.first = this.lists(sub.spnl);
    this.second = this.lists(sub.spsl);
    this.needed = this.lists(sub.spd);
  }

  /** Index of a group; -1 for an unknown name. */
  index(group: string | number): number {
    return typeof group === 'number' ? group : (this.indexes.get(group) ?? -1);
  }
  name(index: number): string {
    return this.names.get(index) ?? '';
  }

  /** Groups that a preload list loads in its first pass; `secondPass` returns the others. */
  firstPass(list: string | undefined): number[] {
    return this.first.get(list ?? '') ?? [];
  }
  secondPass(list: string | undefined): number[] {
    return this.second.get(list ?? '') ?? [];
  }
  /** Groups whose files are used by the files of this group. */
  needs(group: string | number): number[] {
    return this.needed.get(this.name(this.index(group))) ?? [];
  }

  isThere(group: number): boolean {
    return this.states[group] >= (this.packed.has(group) ? GroupState.unpacked : GroupState.present);
  }

  private move(): void {
    for (const [index, folder] of this.folders) {
      if (!this.main.has(index)) this.folders.set(index, this.moved[folder]);
    }
  }

  private lists(rows: NamedGroups[] = []): Map<string, number[]> {
    return new Map(rows.map(([name, ...groups]) => [name, groups.map((group) => this.index(group))]));
  }
}
