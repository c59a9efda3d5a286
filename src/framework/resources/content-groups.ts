import type { BootSection, NamedGroups } from '../start/boot-section';

/** A group's load state; the wait for its files is over at `present`. */
export const GroupState = { absent: 0, present: 2 } as const;

/** The groups into which content is divided, with their folders and the lists that name several. */
export class ContentGroups {
  readonly folders = new Map<number, string>();
  readonly states: number[] = [];
  private readonly indexes = new Map<string, number>();
  private readonly first: ReadonlyMap<string, number[]>;
  private readonly second: ReadonlyMap<string, number[]>;

  constructor(sub: BootSection['sub'] = {}) {
    const triples = sub.spc ?? [];
    for (let i = 0; i + 2 < triples.length; i += 3) {
      const index = Number(triples[i]);
      this.indexes.set(String(triples[i + 1]), index);
      this.folders.set(index, String(triples[i + 2]));
      this.states[index] = GroupState.absent;
    }
    this.first = this.lists(sub.spnl);
    this.second = this.lists(sub.spsl);
  }

  /** A name that nobody gave counts as a group of its own without files. */
  index(group: string | number): number {
    return typeof group === 'number' ? group : (this.indexes.get(group) ?? -1);
  }

  /** Groups that a preload list loads in its first and in its second pass. */
  firstPass(list: string | undefined): number[] {
    return this.first.get(list ?? '') ?? [];
  }
  secondPass(list: string | undefined): number[] {
    return this.second.get(list ?? '') ?? [];
  }

  private lists(rows: NamedGroups[] = []): Map<string, number[]> {
    return new Map(rows.map(([name, ...groups]) => [name, groups.map((group) => this.index(group))]));
  }
}
