import { groupFolder } from '../registry';

/** "runner/road1" is the file "road1" of the group "runner"; a folder in between replaces the usual one. */
export function resourceFile(place: string, usualFolder: string, ending = ''): string {
  const [group, ...rest] = place.split('/');
  const inside = rest.length > 1 ? rest.join('/') : `${usualFolder}/${rest[0]}`;
  return `${groupFolder(group)}${inside}${ending}`;
}

/** How the file `from` names the file `to`. */
export function relativePath(from: string, to: string): string {
  const folders = from.split('/').slice(0, -1);
  const steps = to.split('/');
  let shared = 0;
  while (shared < folders.length && folders[shared] === steps[shared]) shared++;
  return '../'.repeat(folders.length - shared) + steps.slice(shared).join('/');
}
