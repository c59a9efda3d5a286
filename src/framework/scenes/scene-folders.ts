/**
 * Where a scene file lies when content folders have been moved: the longest folder of its path that has a new place is
 * exchanged for that.
 */
export function movedPath(path: string, folders: Readonly<Record<string, string>>): string {
  for (let end = path.lastIndexOf('/'); end > 0; end = path.lastIndexOf('/', end - 1)) {
    const place = folders[path.slice(0, end + 1)];
    if (place !== undefined) return place + path.slice(end + 1);
  }
  return path;
}
