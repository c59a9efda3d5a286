/** The few calls of the browser's key-value store that the game needs. */
type TextStore = Pick<globalThis.Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** JSON values in the device's key-value store. A store that is missing, full or refuses is no error here. */
export class Storage {
  constructor(private store: TextStore | null = pageStore()) {}

  /** Tests put their own store in. */
  use(store: TextStore | null): void {
    this.store = store;
  }

  /** Unreadable text counts as absent. */
  read(key: string): unknown | null {
    try {
      const text = this.store?.getItem(key);
      return text ? JSON.parse(text) : null;
    } catch {
      return null;
    }
  }

  /** False when the device refuses. */
  write(key: string, value: unknown): boolean {
    return this.writeText(key, JSON.stringify(value));
  }

  /** The same for a value that is JSON already. */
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

/** Reading the property alone throws where the page may not store anything. */
function pageStore(): TextStore | null {
  try {
    return globalThis.localStorage ?? null;
  } catch {
    return null;
  }
}
