import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import { toNumber } from '../save/stored-values';
import type { ItemConditionSet } from './item-condition-set';
import type { ItemRecord, ItemRow } from './item-rows';
import { ALWAYS_KEY, CHIP_KEY, CUR_KEY, pricePrefix, TASK_KEY } from './price-text';

/** Item definitions and what the player has of each item. Callers save. */
export class ItemBox {
  static readonly CUR_KEY = CUR_KEY;
  static readonly CHIP_KEY = CHIP_KEY;
  static readonly TASK_KEY = TASK_KEY;
  static readonly ALWAYS_KEY = ALWAYS_KEY;
  /** Where chips come from: a word in the price and the player's counter of that name. */
  static readonly VIDEO_KEY = 'video';
  static readonly SHARE_KEY = 'share';

  static _C: typeof PlayerCache;
  static item_json: PlayerTables;
  static item_lib: ItemRow[] = [];
  static user_item_box: ItemRecord[] = [];

  static load(tables: PlayerTables, cache = ItemBox._C): void {
    ItemBox._C = cache;
    ItemBox.item_json = tables;
    ItemBox.item_lib = tables.item_lib;
    ItemBox.user_item_box = tables.user_item_box;
  }

  static getItemByID(id: number): ItemRow {
    return ItemBox.item_lib[id];
  }

  static getUserBoxItem(item: ItemRow): ItemRecord {
    return ItemBox.user_item_box[item.id];
  }

  /** Record of the item that counts this one's chips. */
  static getChipUserBoxItem(item: ItemRow): ItemRecord {
    return ItemBox.user_item_box[item.cid];
  }

  /** Id of the item with this outside name, -1 for none. */
  static getItemIdByAe(name: string): number {
    return (name && ItemBox.item_lib.find((item) => item.ae === name)?.id) || -1;
  }

  static incItem(item: ItemRow, n = 1): ItemRecord {
    const record = ItemBox.getUserBoxItem(item);
    record.num = toNumber(record.num) + n;
    return record;
  }

  static decItem(item: ItemRow, n = 1): ItemRecord {
    const record = ItemBox.getUserBoxItem(item);
    record.num = Math.max(0, toNumber(record.num) - n);
    return record;
  }

  /** Adds chips of the item and counts where they came from; nothing for an item without chips. */
  static incItemChip(item: ItemRow, n = 1): ItemRecord | undefined {
    if (item.cid <= 0) return undefined;
    const source = [ItemBox.VIDEO_KEY, ItemBox.SHARE_KEY].find((word) => item.pt.includes(word));
    if (source) ItemBox._C.add(source, 1);
    return ItemBox.incItem(ItemBox.getItemByID(item.cid), n);
  }

  /**
   * Pays the first condition whose key contains the prefix and gives the player the item. False, and nothing
   * changes, when the price is not met or has no such condition.
   */
  static mergeItem(set: ItemConditionSet, prefix: string): boolean {
    const condition = set.conditions.find((term) => term.price_type_key.includes(prefix));
    if (set.state !== 1 || condition?.state !== 1) return false;
    const { item, price, price_type_key: key } = condition;
    if (key.includes(CHIP_KEY)) ItemBox.decItem(ItemBox.getItemByID(item.cid), price);
    else if (key.includes(CUR_KEY)) ItemBox._C.dec(pricePrefix(key), price);
    ItemBox.incItem(item);
    return true;
  }

  /** Prices of all items of a type and group, in the order of the table. */
  static getItemsConditionsByType(type: number, group: number): ItemConditionSet[] {
    return ItemBox.item_lib
      .slice(1)
      .filter((item) => item.ty === type && item.sid === group)
      .map((item) => ItemBox._C._ItemCondition.itemAllConditions(item));
  }

  static getItemState(id: number): ItemConditionSet {
    return ItemBox._C._ItemCondition.itemAllConditions(ItemBox.getItemByID(id));
  }
}
