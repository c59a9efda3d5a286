import type { ItemRecord, ItemRow } from '../items/item-rows';
import { PlayerCache } from '../save/player-cache';

/** Access to the player's data that a loadout needs. */
export interface LoadoutPlayer {
  readLoadout(name: string): unknown;
  storeLoadout(name: string, stored: unknown): void;
  save(): void;
  /** Id of the item with this external name; -1 if there is none. */
  getItemIdByAe(name: string): number;
  getItemByID(id: number): ItemRow | undefined;
  getUserBoxItem(item: ItemRow): ItemRecord;
  incItem(item: ItemRow): ItemRecord;
}

const PREFIX = 'loadout_';

/** Access to the player's data in this game: loadouts are stored in the game's save. */
export const cachePlayer: LoadoutPlayer = {
  readLoadout: (name) => PlayerCache.getExtA(PREFIX + name),
  storeLoadout: (name, stored) => PlayerCache.setExtA(PREFIX + name, stored),
  save: () => PlayerCache.requestSave(),
  getItemIdByAe: (name) => PlayerCache._ItemBox.getItemIdByAe(name),
  getItemByID: (id) => PlayerCache._ItemBox.getItemByID(id),
  getUserBoxItem: (item) => PlayerCache._ItemBox.getUserBoxItem(item),
  incItem: (item) => PlayerCache._ItemBox.incItem(item),
};
