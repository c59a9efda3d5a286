import type { RegistryRow } from '../start/boot-section';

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
}

/** A row whose file name is too short to be one gives an entry without a file. */
export function resourceEntry([id, si, file]: RegistryRow, folder: string): ResourceEntry {
  if (file.length <= 3) return { id, si, path: null, type: -1 };
  const extension = file.slice(file.lastIndexOf('.') + 1);
  return { id, si, path: folder + file, type: TYPE_BY_EXTENSION[extension] ?? ResourceType.other };
}
