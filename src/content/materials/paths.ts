import { groupFolder } from '../registry';

/** Path of a file, relative to the page. `place` is "group/folder/name", or "group/name" in `usualFolder`. */
export function resourceFile(place: string, usualFolder: string, ending = ''): string {
  const [group, ...rest] = place.split('/');
  const inside = rest.length > 1 ? rest.join('/') : `${usualFolder}/${rest[0]}`;
  return `${groupFolder(group)}${inside}${ending}`;
}

/** Path of `to` relative to the file `from`. A development tool runs this in the browser, so it can't use node:path. */
export function relativePath(from: string, to: string): string {
  const folders = from.split('/').slice(0, -1);
  const parts = to.split('/');
  let shared = 0;
  while (shared < folders.length && folders[shared] === parts[shared]) shared++;
  return [...folders.slice(shared).map(() => '..'), ...parts.slice(shared)].join('/');
}
