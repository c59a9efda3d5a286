import type { RegistryRow } from '../../framework';
import { CONTENT_GROUPS, groupFolder } from './groups';
import { RESOURCE_FILES } from './resource-files';

export { CONTENT_GROUPS, CONTENT_ROOT, groupFolder } from './groups';
export { FIRST_LEVEL, RESOURCE_FILES } from './resource-files';

/** Resource table for the boot data. The last three columns (size, remote flag, remote version) are unused. */
export const registryRows = (): RegistryRow[] =>
  RESOURCE_FILES.map(([id, group, file]) => [id, group, file, 0, 0, 0]);

/** Path of a resource's file, relative to the page. The game's own registry returns the same path. */
export function resourcePath(id: number): string {
  const row = RESOURCE_FILES.find((entry) => entry[0] === id);
  const group = row && CONTENT_GROUPS.find((entry) => entry.index === row[1]);
  if (!row || !group) throw new Error(`${id} has no file in registry/resource-files.ts`);
  return groupFolder(group.name) + row[2];
}
