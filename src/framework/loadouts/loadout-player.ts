import type { ItemRecord, ItemRow } from '../items/item-rows';
import { PlayerCache } from '../save/player-cache';

/** What a loadout asks of the player's data. */
export interface LoadoutPlayer {
  readLoadout(name: string): unknown;
  storeLoadout(name: string, stored: unknown): void;
  save(): void;
  /** -1 for none. */
  getItemIdByAe(name: string): number;
  getItemByID(id: number): ItemRow | undefined;
  getUserBoxItem(item: ItemRow): ItemRecord;
  incItem(item: ItemRow): ItemRecord;
}

const PREFIX = 'loadout_';

/** The game's own player: loadouts lie beside his values in the save. */
export const cachePlayer: LoadoutPlayer = {
  readLoadout: (name) => PlayerCache.getExtA(PREFIX + name),
  storeLoadout: (name, stored) => PlayerCache.setExtA(PREFIX + name, stored),
  save: () => PlayerCache.requestSave(),
  getItemIdByAe: (name) => PlayerCache._ItemBox.getItemIdByAe(name),
  getItemByID: (id) => PlayerCache._ItemBox.getItemByID(id),
  getUserBoxItem: (item) => PlayerCache._ItemBox.getUserBoxItem(item),
  incItem: (item) => PlayerCache._ItemBox.incItem(item),
};
