import { designTables, metaTables } from '../../content/tables';
import { loader, page, storage } from '../../engine';
import * as W from '../../framework';
import { MyDramaTemp } from '../data/my-drama-temp';
import { payOwed } from '../data/owed-reward';

/** Loads the game's tables and starts a player without a save. `save` is called with everything written to storage. */
export function startNewPlayer(save: (key: string, text: string) => void = () => {}): void {
  const stored = new Map<string, string>();
  const setItem = (key: string, text: string) => {
    stored.set(key, text);
    save(key, text);
  };
  storage.use({ getItem: (key) => stored.get(key) ?? null, setItem, removeItem: () => {} });
  readRecord();
}

/** Simulates that the player closes the app and opens it again: only the save is left. */
export function restartApp(): void {
  page.set(true);
  page.set(false);
  readRecord();
  payOwed();
}

function readRecord(): void {
  loader.put(W.Cache.tablePath(), metaTables());
  loader.put(MyDramaTemp.tablePath(), designTables());
  W.Cache.Init();
  MyDramaTemp.Init();
}
