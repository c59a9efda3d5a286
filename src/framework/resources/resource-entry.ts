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

type FolderOf = (group: number) => string;

/** What the registry knows of a resource. */
export class ResourceEntry {
  id = 0;
  /** Content group. */
  si = 0;
  /** Size as its row gives it. */
  s = 0;
  path: string | null = null;
  extension: string | null = null;
  type = -1;
  /** By release channel: 1 for a file that is fetched from outside, and its version there. Most have none. */
  w: readonly number[] = ZEROS;
  v: readonly number[] = ZEROS;

  /** From a record, which tells the remote values of all channels. */
  static c(record: RegistryRecord, folderOf: FolderOf): ResourceEntry {
    const entry = new ResourceEntry();
    entry.fill(record.id, record.t, record.p, Number(record.s), folderOf);
    FLAG_KEYS.forEach((key, channel) => {
      entry.setChannel(channel, record[key], record[channel === 0 ? 'v' : `${key}v`]);
    });
    return entry;
  }

  /** From a row, which tells those of the current channel only. */
  static c2(
    [id, si, file, size, flag, version]: RegistryRow,
    folderOf: FolderOf,
    channel: number,
  ): ResourceEntry {
    const entry = new ResourceEntry();
    entry.fill(id, si, file, size, folderOf);
    if (channel >= 0) entry.setChannel(channel, flag, version);
    return entry;
  }

  /** What is no number counts as 0. */
  setChannel(channel: number, flag: unknown, version: unknown): void {
    this.w = withValue(this.w, channel, Number(flag) || 0);
    this.v = withValue(this.v, channel, Number(version) || 0);
  }
  flagOf(channel: number): number {
    return this.w[channel] ?? 0;
  }
  versionOf(channel: number): number {
    return this.v[channel] ?? 0;
  }

  /** A file name that is too short to be one is none. */
  private fill(id: number, si: number, file: string, size: number, folderOf: FolderOf): void {
    this.id = id;
    this.si = si;
    this.s = size || 0;
    if (file.length <= 3) return;
    this.path = folderOf(si) + file;
    this.extension = file.slice(file.lastIndexOf('.') + 1);
    this.type = TYPE_BY_EXTENSION[this.extension] ?? ResourceType.other;
  }
}

/** The same list as long as nothing changes. */
function withValue(list: readonly number[], at: number, value: number): readonly number[] {
  return list[at] === value ? list : Object.assign([...list], { [at]: value });
}
