import { UrlFormatter } from './url-format';

/** Decides which cached resources may be freed when nothing uses them. */
export interface ResourceKeeper {
  /** Adds to `used` all resources that a loaded object, such as a node or a material, draws with. */
  collect(user: unknown, used: Set<unknown>): void;
  /** True if the resource may be freed once nothing uses it. Node trees, data files and sounds are never freed. */
  canDrop(resource: unknown): boolean;
  /** Frees the resource's memory on the graphics chip. */
  free(resource: unknown): void;
}

/** Cache of resources. The keys are the formatted addresses of their files. */
export class ResourceCache {
  readonly formatter = new UrlFormatter();
  keeper: ResourceKeeper | null = null;
  /** Converts a path from code or content to the formatted address of the file. Can be replaced at any time. */
  formatURL: (path: string) => string = (path) => this.formatter.format(path);

  protected readonly cache = new Map<string, unknown>();
  private readonly locked = new Set<string>();

  get(url: string): unknown | undefined {
    return this.cache.get(this.formatURL(url));
  }

  /** Stores a value by reference: loading the url later gives this same object. */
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

  /** Frees the resources that are neither used nor locked. They are loaded again on request. */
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
