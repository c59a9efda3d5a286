import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import { toNumber } from '../save/stored-values';
import type { ItemConditionSet } from './item-condition-set';
import type { ItemRecord, ItemRow } from './item-rows';
import { ALWAYS_KEY, CHIP_KEY, CUR_KEY, pricePrefix, TASK_KEY } from './price-text';

/** Item definitions, and the player's count of each item. The caller has to save changes. */
export class ItemBox {
  static readonly CUR_KEY = CUR_KEY;
  static readonly CHIP_KEY = CHIP_KEY;
  static readonly TASK_KEY = TASK_KEY;
  static readonly ALWAYS_KEY = ALWAYS_KEY;
  /**
   * Ways to earn the chips that buy items: watching videos and sharing the game. Each word occurs in prices such as
   * "video_chip=3", and names the player's value that counts the videos or shares.
   */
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

  /** The player's record of the chips that buy this item. Chips are items, too. */
  static getChipUserBoxItem(item: ItemRow): ItemRecord {
    return ItemBox.user_item_box[item.cid];
  }

  /** Id of the item with this external name; -1 if there is none. */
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

  /** Adds chips for an item and counts the video or share that earned them. Undefined if the item has no chips. */
  static incItemChip(item: ItemRow, n = 1): ItemRecord | undefined {
    if (item.cid <= 0) return undefined;
    const source = [ItemBox.VIDEO_KEY, ItemBox.SHARE_KEY].find((word) => item.pt.includes(word));
    if (source) ItemBox._C.add(source, 1);
    return ItemBox.incItem(ItemBox.getItemByID(item.cid), n);
  }

  /**
   * Buys an item by paying the first condition of its price whose key contains `prefix`. Returns false and changes
   * nothing if the price isn't met or has no such condition.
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

  /** Evaluated prices of all items of a type (`ty`) and group (`sid`), such as the soldier skins, in table order. */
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
