import { designTables, metaTables } from '../../content/tables';
import { loader, storage } from '../../engine';
import * as W from '../../framework';
import { MyDramaTemp } from '../data/my-drama-temp';

/** The game's tables, and a player who has no record yet; `save` gets what is written to it. */
export function startNewPlayer(save: (key: string, text: string) => void = () => {}): void {
  storage.use({ getItem: () => null, setItem: save, removeItem: () => {} });
  loader.put(W.Cache.tablePath(), metaTables());
  loader.put(MyDramaTemp.tablePath(), designTables());
  W.Cache.Init();
  MyDramaTemp.Init();
}
