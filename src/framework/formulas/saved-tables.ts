import { storage } from '../../engine';
import { PlayerCache } from '../save/player-cache';
import { SaveWriter } from '../save/save-writer';
import { FormulaEngine } from './formula-engine';

const key = () => `__${SavedTables.n}`;

/** Writes the data tables that change during play to the device's storage, and reads them back. */
export class SavedTables {
  /** Name of the save; the storage key is built from it. */
  static n = '';
  private static readonly writer = new SaveWriter(() => storage.write(key(), FormulaEngine.co));

  /** Frame in which the tables were last written. */
  static get f(): number {
    return Math.max(0, SavedTables.writer.lastFrame);
  }

  /** Reads the saved tables, for the parameter `saved` of `FormulaEngine.Pre`. */
  static loadCrossTables(fallback?: { name: string }): unknown {
    SavedTables.n = PlayerCache.saveName || (fallback?.name ?? '');
    return storage.read(key());
  }

  /** Writes the tables at the end of the frame, once even if called several times. */
  static saveCrossTables(): void {
    SavedTables.writer.request();
  }
}
