import { storage } from '../../engine';
import { PlayerCache } from '../save/player-cache';
import { SaveWriter } from '../save/save-writer';
import { FormulaEngine } from './formula-engine';

const key = () => `__${SavedTables.n}`;

/** Keeps the tables that the player may change on the device. */
export class SavedTables {
  /** Save name. */
  static n = '';
  private static readonly writer = new SaveWriter(() => storage.write(key(), FormulaEngine.co));

  /** Frame of the last write. */
  static get f(): number {
    return Math.max(0, SavedTables.writer.lastFrame);
  }

  /** What was saved, for `FormulaEngine.Pre`. */
  static loadCrossTables(fallback?: { name: string }): unknown {
    SavedTables.n = PlayerCache.saveName || (fallback?.name ?? '');
    return storage.read(key());
  }

  /** Once a frame, at its end. */
  static saveCrossTables(): void {
    SavedTables.writer.request();
  }
}
