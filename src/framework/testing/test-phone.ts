import { metaTables } from '../../content/tables';
import { clock, frame, loader, page, storage } from '../../engine';
import type { CloudConfig } from '../cloud/cloud-platform';
import { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';

const SAVE_KEY = 'save_tester';

/** Simulates a phone with the game: the storage is in memory, and the test itself advances frames and time. */
export class TestPhone {
  time = new Date(2026, 4, 10, 12).getTime();
  writes = 0;
  /** True if the storage is full, so that writing to it fails. */
  full = false;
  private text: string | null = null;
  private readonly others = new Map<string, string>();

  constructor() {
    frame.drawing = false;
    clock.wallClock = () => this.time;
    clock.date = () => this.time;
    page.set(false);
    storage.use({
      getItem: (key) => (key === SAVE_KEY ? this.text : (this.others.get(key) ?? null)),
      setItem: (key, text) => {
        if (this.full) throw new Error('full');
        if (key !== SAVE_KEY) {
          this.others.set(key, text);
          return;
        }
        this.text = text;
        this.writes += 1;
      },
      removeItem: (key) => void this.others.delete(key),
    });
  }

  get saved(): PlayerTables {
    return JSON.parse(this.text ?? 'null');
  }

  save(record: unknown): void {
    this.text = typeof record === 'string' ? record : JSON.stringify(record);
  }

  /** Starts the game as after a restart of the app: only what was written to the storage is still there. */
  start(change: (tables: PlayerTables) => void = () => {}, cloud?: CloudConfig): void {
    const tables = metaTables() as unknown as PlayerTables;
    change(tables);
    PlayerCache.total_type = undefined;
    loader.put(PlayerCache.tablePath(), tables);
    PlayerCache.i({ n: 'tester', h: 0, cloud });
    PlayerCache.Init();
  }

  frame(): void {
    this.time += 16;
    frame.render();
  }
}
