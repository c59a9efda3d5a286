/**
 * Path of a scene file after content folders have moved. `folders` contains their new paths by old path. If several of
 * them contain the file, the innermost counts.
 */
export function movedPath(path: string, folders: Readonly<Record<string, string>>): string {
  for (let end = path.lastIndexOf('/'); end > 0; end = path.lastIndexOf('/', end - 1)) {
    const place = folders[path.slice(0, end + 1)];
    if (place !== undefined) return place + path.slice(end + 1);
  }
  return path;
}
