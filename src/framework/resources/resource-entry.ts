import type { RegistryRecord, RegistryRow } from '../start/boot-section';

/** What a resource's file holds, told from its extension. The pools clone node trees and share the rest. */
export const ResourceType = { tree: 0, material: 2, cubeTexture: 3, scene: 4, other: 5 } as const;

const TYPE_BY_EXTENSION: Record<string, number> = {
  lh: ResourceType.tree,
  lmat: ResourceType.material,
  ltc: ResourceType.cubeTexture,
  ls: ResourceType.scene,
};

const CHANNELS = 20;
const ZEROS: readonly number[] = new Array<number>(CHANNELS).fill(0);
/** Keys of the channels' flags in a record, by channel; a version's key has a "v" behind, or is that alone. */
const FLAG_KEYS = [...'wqzoihxkbumarg'];

/** What the registry knows of a resource. */
export class ResourceEntry {
  readonly path: string | null = null;
  readonly extension: string | null = null;
  readonly type: number = -1;
  /** By release channel: 1 for a file that is fetched from outside, and its version there. Most share the zeros. */
  w = ZEROS;
  v = ZEROS;

  /** `si` is the content group, `s` the size. A file name that is too short to be one is none. */
  constructor(
    readonly id = 0,
    readonly si = 0,
    file = '',
    readonly s = 0,
    folder = '',
  ) {
    if (file.length <= 3) return;
    this.path = folder + file;
    this.extension = file.slice(file.lastIndexOf('.') + 1);
    this.type = TYPE_BY_EXTENSION[this.extension] ?? ResourceType.other;
  }

  /** From a record, which tells the remote values of all channels. */
  static c(record: RegistryRecord, folder = ''): ResourceEntry {
    const entry = new ResourceEntry(record.id, record.t, record.p, Number(record.s) || 0, folder);
    FLAG_KEYS.forEach((key, channel) => {
      entry.setChannel(channel, record[key], record[channel === 0 ? 'v' : `${key}v`]);
    });
    return entry;
  }

  /** From a row, which tells those of the current channel only. */
  static c2([id, si, file, size, flag, version]: RegistryRow, folder = '', channel = -1): ResourceEntry {
    const entry = new ResourceEntry(id, si, file, size, folder);
    entry.setChannel(channel, flag, version);
    return entry;
  }

  /** What is no number counts as 0. There is no channel below 0. */
  setChannel(channel: number, flag: unknown, version: unknown): void {
    if (channel < 0) return;
    this.w = withValue(this.w, channel, Number(flag) || 0);
    this.v = withValue(this.v, channel, Number(version) || 0);
  }
  flagOf(channel: number): number {
    return this.w[channel] ?? 0;
  }
  versionOf(channel: number): number {
    return this.v[channel] ?? 0;
  }
}

/** The same list as long as nothing changes. */
function withValue(list: readonly number[], at: number, value: number): readonly number[] {
  return list[at] === value ? list : Object.assign([...list], { [at]: value });
}
