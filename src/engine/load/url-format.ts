/** Turns the paths in content and code into addresses, and caches the results. */
export class UrlFormatter {
  /** Prefix of every plain relative path; empty means the page's own folder. */
  basePath = '';
  /** Replaces a leading "~" in a path. */
  rootPath = '';

  private readonly known = new Map<string, string>();

  format(path: string): string {
    if (!path) return 'null path';
    let url = this.known.get(path);
    if (url === undefined) {
      url = this.resolve(path);
      this.known.set(path, url);
    }
    return url;
  }

  /** Resolves a relative path that was found in the file at `url`. */
  beside(url: string, path: string): string {
    const own = url.startsWith(this.basePath) ? url.slice(this.basePath.length) : url;
    return resolveRelative(own.slice(0, own.lastIndexOf('/') + 1) + path);
  }

  /** Clears the cached addresses. Needed after a change of `basePath`. */
  clear(): void {
    this.known.clear();
  }

  private resolve(path: string): string {
    if (path.indexOf(':') > 0 || path.startsWith('/')) return path;
    if (path.startsWith('~')) return this.rootPath + path.slice(1);
    return path.startsWith('.') ? resolveRelative(this.basePath + path) : this.basePath + path;
  }
}

/** Resolves "." and ".." segments; a ".." that leads above the start stays. */
export function resolveRelative(path: string): string {
  const kept: string[] = [];
  for (const part of path.split('/')) {
    if (part === '.') continue;
    const above = kept[kept.length - 1];
    if (part === '..' && above && above !== '..') kept.pop();
    else kept.push(part);
  }
  return kept.join('/');
}
