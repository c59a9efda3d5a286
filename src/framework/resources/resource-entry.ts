import type { RegistryRecord, RegistryRow } from '../start/boot-section';

/** Kind of a resource, derived from its file extension. */
export const ResourceType = { tree: 0, material: 2, cubeTexture: 3, scene: 4, other: 5 } as const;

const TYPE_BY_EXTENSION: Record<string, number> = {
  lh: ResourceType.tree,
  lmat: ResourceType.material,
  ltc: ResourceType.cubeTexture,
  ls: ResourceType.scene,
};

const CHANNELS = 20;
const ZEROS: readonly number[] = new Array<number>(CHANNELS).fill(0);
/**
 * Keys in a registry record, one for each release channel. The value 1 means that the channel loads the file from the
 * remote server. The file's version has the same key plus "v" or, for the first channel, the key "v".
 */
const FLAG_KEYS = [...'wqzoihxkbumarg'];

/** Entry of a resource in the registry. */
export class ResourceEntry {
  readonly path: string | null = null;
  readonly extension: string | null = null;
  readonly type: number = -1;
  /** By release channel: `w` is 1 if the file is loaded from the remote server, `v` is the file's version there. */
  w = ZEROS;
  v = ZEROS;

  /** `si` is the content group, `s` the file size. A file name of up to 3 characters means that there is no file. */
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

  /** Creates an entry from a registry record, which covers all release channels. */
  static c(record: RegistryRecord, folder = ''): ResourceEntry {
    const entry = new ResourceEntry(record.id, record.t, record.p, Number(record.s) || 0, folder);
    FLAG_KEYS.forEach((key, channel) => {
      entry.setChannel(channel, record[key], record[channel === 0 ? 'v' : `${key}v`]);
    });
    return entry;
  }

  /** Creates an entry from a registry row, which covers only the current release channel. */
  static c2([id, si, file, size, flag, version]: RegistryRow, folder = '', channel = -1): ResourceEntry {
    const entry = new ResourceEntry(id, si, file, size, folder);
    entry.setChannel(channel, flag, version);
    return entry;
  }

  /** Sets whether a release channel loads the file from the remote server (`flag` 1), and the file's version there. */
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

/** Returns a changed copy, or the list itself if it has the value already: many entries share a list. */
function withValue(list: readonly number[], at: number, value: number): readonly number[] {
  return list[at] === value ? list : Object.assign([...list], { [at]: value });
}
