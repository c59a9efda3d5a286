import { call, read } from '../channel/host-calls';

/** Where data is stored: '' in memory, otherwise in one of the platform's own stores. */
type StorageMode = '' | 'session' | 'local';

const STORES = { session: 'sessionStorage', local: 'localStorage' } as const;
const EMPTY = '{}';

/** Stores data from the server as text. Missing values, empty texts and empty records are read as ''. */
export class ServerStorage {
  private mode: StorageMode = '';
  private readonly memory = new Map<string, string>();

  constructor(private readonly platform: object | null) {}

  type(mode: StorageMode = 'session'): this {
    this.mode = mode;
    return this;
  }

  /** Stores a value. Anything but text is stored as JSON. */
  set(key: string, value: unknown): void {
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    if (this.mode) call(this.store(this.mode), 'setItem', key, text);
    else this.memory.set(key, text);
  }

  /** Reads a value. `raw` returns its text without parsing it as JSON. */
  get(key: string, raw = false): unknown {
    const text = this.mode ? call<string>(this.store(this.mode), 'getItem', key) : this.memory.get(key);
    if (!text || text === EMPTY) return '';
    if (raw) return text;
    try {
      return JSON.parse(text);
    } catch {
      // The server may have sent invalid JSON.
      return '';
    }
  }

  private store(mode: keyof typeof STORES): object | null {
    return read(this.platform, STORES[mode]);
  }
}
