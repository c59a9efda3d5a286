import { ItemBox } from './item-box';
import type { ItemConditionSet } from './item-condition-set';
import type { ItemRecord, ItemRow } from './item-rows';

const SHOP_ITEM = 1;
const OWNED = 2;

/** What random gifts and offers are drawn from. */
export class ItemDraws {
  /** Evaluated prices of all shop items in the groups, in the order of the table. */
  static prices(groups: readonly number[]): ItemConditionSet[] {
    return groups
      .flatMap((group) => ItemBox.getItemsConditionsByType(SHOP_ITEM, group))
      .filter((price) => price.conditions.length > 0);
  }

  /** The same of what the player does not own. */
  static locked(groups: readonly number[]): ItemConditionSet[] {
    return ItemDraws.prices(groups).filter((price) => price.state !== OWNED);
  }

  static lockedItems(groups: readonly number[]): ItemRow[] {
    return ItemDraws.locked(groups).map((price) => price.getItem());
  }

  /** An item of a category that is named twice stands in the list twice. */
  static inCategories(items: readonly ItemRow[], categories: readonly number[]): ItemRow[] {
    return items.flatMap((item) => categories.filter((category) => category === item.ct).map(() => item));
  }

  /** Counts videos watched for an item. */
  static incVnum(item: ItemRow, amount = 1): ItemRecord {
    const record = ItemBox.getUserBoxItem(item);
    record.vnum = (Number(record.vnum) || 0) + amount;
    return record;
  }
}
