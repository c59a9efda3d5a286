import { groupFolder } from '../registry';

/** "runner/road1" is the file "road1" of the group "runner"; a folder in between replaces the usual one. */
export function resourceFile(place: string, usualFolder: string, ending = ''): string {
  const [group, ...rest] = place.split('/');
  const inside = rest.length > 1 ? rest.join('/') : `${usualFolder}/${rest[0]}`;
  return `${groupFolder(group)}${inside}${ending}`;
}

/** How the file `from` names the file `to`. The contact sheet reads this in a page, which has no path module. */
export function relativePath(from: string, to: string): string {
  const folders = from.split('/').slice(0, -1);
  const parts = to.split('/');
  let shared = 0;
  while (shared < folders.length && folders[shared] === parts[shared]) shared++;
  return [...folders.slice(shared).map(() => '..'), ...parts.slice(shared)].join('/');
}
