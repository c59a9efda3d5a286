/** Turns the paths that content and code name into addresses, and remembers the answers. */
export class UrlFormatter {
  /** Stands before every plain relative path; empty means the page's own folder. */
  basePath = '';
  /** Stands in place of a leading "~". */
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

  /** Path of a file that another one names; `url` is the address of that other file. */
  beside(url: string, path: string): string {
    const own = url.startsWith(this.basePath) ? url.slice(this.basePath.length) : url;
    return resolveRelative(own.slice(0, own.lastIndexOf('/') + 1) + path);
  }

  /** A changed base path takes effect only after this. */
  clear(): void {
    this.known.clear();
  }

  private resolve(path: string): string {
    if (path.indexOf(':') > 0 || path.startsWith('/')) return path;
    if (path.startsWith('~')) return this.rootPath + path.slice(1);
    return path.startsWith('.') ? resolveRelative(this.basePath + path) : this.basePath + path;
  }
}

/** Takes "." and ".." segments out; what climbs above the start stays written. */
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
