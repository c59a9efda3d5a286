import { UrlFormatter } from './url-format';

/** Knows the resources that may go while nothing uses them. */
export interface ResourceKeeper {
  /** Adds what a resource, or anything else that is loaded, is made of. */
  collect(user: unknown, used: Set<unknown>): void;
  /** May it go? Node trees, tables and sounds stay. */
  canDrop(resource: unknown): boolean;
  /** Frees what it holds on the graphics chip. */
  free(resource: unknown): void;
}

/** Keeps resources under the formatted addresses of their files. */
export class ResourceCache {
  readonly formatter = new UrlFormatter();
  keeper: ResourceKeeper | null = null;
  /** Takes the path as it was asked for. Replaceable, looked up at every call. */
  formatURL: (path: string) => string = (path) => this.formatter.format(path);

  protected readonly cache = new Map<string, unknown>();
  private readonly locked = new Set<string>();

  get(url: string): unknown | undefined {
    return this.cache.get(this.formatURL(url));
  }

  /** Kept by reference, never copied: a later load of the url yields this very value. */
  put(url: string, value: unknown): void {
    this.cache.set(this.formatURL(url), value);
  }

  forget(url: string): void {
    const key = this.formatURL(url);
    this.cache.delete(key);
    this.locked.delete(key);
  }

  lock(url: string, on: boolean): void {
    const key = this.formatURL(url);
    if (on) this.locked.add(key);
    else this.locked.delete(key);
  }

  /** Formatted addresses of everything in the cache. */
  loadedUrls(): string[] {
    return [...this.cache.keys()];
  }

  /** Frees the resources that nothing uses and nobody has locked; they are loaded again when they are asked for. */
  dropUnused(): void {
    const { keeper } = this;
    const candidates = new Map(
      [...this.cache].filter(([url, value]) => !this.locked.has(url) && keeper?.canDrop(value)),
    );
    const used = new Set<unknown>();
    for (const [url, value] of this.cache) if (!candidates.has(url)) keeper?.collect(value, used);
    for (const [url, value] of candidates) {
      if (used.has(value)) continue;
      this.cache.delete(url);
      keeper?.free(value);
    }
    this.formatter.clear();
  }
}
