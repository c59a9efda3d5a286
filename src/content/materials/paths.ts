import { posix } from 'node:path';
import { groupFolder } from '../registry';

/** "runner/road1" is the file "road1" of the group "runner"; a folder in between replaces the usual one. */
export function resourceFile(place: string, usualFolder: string, ending = ''): string {
  const [group, ...rest] = place.split('/');
  const inside = rest.length > 1 ? rest.join('/') : `${usualFolder}/${rest[0]}`;
  return `${groupFolder(group)}${inside}${ending}`;
}

/** How the file `from` names the file `to`. */
export const relativePath = (from: string, to: string): string => posix.relative(posix.dirname(from), to);
