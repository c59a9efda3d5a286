import { call, read } from '../channel/host-calls';

/** In memory for the run, or in one of the platform's own stores. */
type StorageMode = '' | 'session' | 'local';

const STORES = { session: 'sessionStorage', local: 'localStorage' } as const;
const EMPTY = '{}';

/** What the server sent, kept as texts. Something absent, an empty text and an empty record read alike. */
export class ServerStorage {
  private mode: StorageMode = '';
  private readonly memory = new Map<string, string>();

  constructor(private readonly platform: object | null) {}

  type(mode: StorageMode = 'session'): this {
    this.mode = mode;
    return this;
  }

  /** Whatever is no text is kept as JSON. */
  set(key: string, value: unknown): void {
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    if (this.mode) call(this.store(this.mode), 'setItem', key, text);
    else this.memory.set(key, text);
  }

  /** `raw` is for texts that are no JSON. */
  get(key: string, raw = false): unknown {
    const text = this.mode ? call<string>(this.store(this.mode), 'getItem', key) : this.memory.get(key);
    if (!text || text === EMPTY) return '';
    if (raw) return text;
    try {
      return JSON.parse(text);
    } catch {
      // A server may send anything.
      return '';
    }
  }

  private store(mode: keyof typeof STORES): object | null {
    return read(this.platform, STORES[mode]);
  }
}
