import type { RegistryRecord, RegistryRow } from '../start/boot-section';

/** What a resource's file holds, told from its extension. The pools clone node trees and share the rest. */
export const ResourceType = { tree: 0, material: 2, cubeTexture: 3, scene: 4, other: 5 } as const;

const TYPE_BY_EXTENSION: Record<string, number> = {
  lh: ResourceType.tree,
  lmat: ResourceType.material,
  ltc: ResourceType.cubeTexture,
  ls: ResourceType.scene,
};

export interface ResourceEntry {
  readonly id: number;
  /** Content group. */
  readonly si: number;
  readonly path: string | null;
  readonly type: number;
  /** By release channel: 1 for a file that is fetched from outside, and its version there. */
  readonly w: readonly number[];
  readonly v: readonly number[];
}

/** Keys of the channels' flags in a record, by channel; a version's key has a "v" behind, or is that alone. */
const FLAG_KEYS = [...'wqzoihxkbumarg'];
const NONE: readonly number[] = [];

/** `folderOf` gives a group's folder; a row tells the remote values of the current channel only, a record all. */
export function resourceEntry(
  row: RegistryRow | RegistryRecord,
  folderOf: (group: number) => string,
  channel: number,
): ResourceEntry {
  if ('id' in row) {
    const { id, t: si, p: file } = row;
    const w = FLAG_KEYS.map((key) => numberAt(row, key));
    const v = FLAG_KEYS.map((key, at) => numberAt(row, at === 0 ? 'v' : `${key}v`));
    return { id, si, ...fileOf(file, folderOf(si)), w, v };
  }
  const [id, si, file, , remote, version] = row;
  const w = remote && channel >= 0 ? sparse(channel, remote) : NONE;
  const v = version && channel >= 0 ? sparse(channel, version) : NONE;
  return { id, si, ...fileOf(file, folderOf(si)), w, v };
}

/** A file name that is too short to be one is none. */
function fileOf(file: string, folder: string): Pick<ResourceEntry, 'path' | 'type'> {
  if (file.length <= 3) return { path: null, type: -1 };
  const extension = file.slice(file.lastIndexOf('.') + 1);
  return { path: folder + file, type: TYPE_BY_EXTENSION[extension] ?? ResourceType.other };
}

function sparse(at: number, value: number): number[] {
  const list: number[] = [];
  list[at] = value;
  return list;
}

const numberAt = (record: RegistryRecord, key: string): number => Number(record[key]) || 0;
