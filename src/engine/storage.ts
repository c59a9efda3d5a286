/** The methods of `localStorage` that the game uses. */
type TextStore = Pick<globalThis.Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** JSON values in the device's key-value store. Never throws, even if the store is missing, full or refuses access. */
export class Storage {
  constructor(private store: TextStore | null = pageStore()) {}

  /** Replaces the store, for tests. */
  use(store: TextStore | null): void {
    this.store = store;
  }

  /** Reads a value; null if it is missing or can't be parsed. */
  read(key: string): unknown | null {
    try {
      const text = this.store?.getItem(key);
      return text ? JSON.parse(text) : null;
    } catch {
      return null;
    }
  }

  /** Stores a value as JSON; false if the device refuses. */
  write(key: string, value: unknown): boolean {
    return this.writeText(key, JSON.stringify(value));
  }

  /** Stores a text that is JSON already; false if the device refuses. */
  writeText(key: string, text: string): boolean {
    if (!this.store) return false;
    try {
      this.store.setItem(key, text);
      return true;
    } catch {
      return false;
    }
  }

  remove(key: string): void {
    try {
      this.store?.removeItem(key);
    } catch {
      // A store that refuses keeps its value; the next write replaces it.
    }
  }
}

/** The browser's store, or null: where a page may not store anything, even reading `localStorage` throws. */
function pageStore(): TextStore | null {
  try {
    return globalThis.localStorage ?? null;
  } catch {
    return null;
  }
}
