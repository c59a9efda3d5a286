import { ItemBox } from './item-box';
import type { ItemConditionSet } from './item-condition-set';
import type { ItemRecord, ItemRow } from './item-rows';

const SHOP_ITEM = 1;
const OWNED = 2;

/** Lists of items from which random gifts and offers are chosen. */
export class ItemDraws {
  /** Evaluated prices of all shop items in these groups (1 soldier skins, 2 pets), group by group. */
  static prices(groups: readonly number[]): ItemConditionSet[] {
    return groups
      .flatMap((group) => ItemBox.getItemsConditionsByType(SHOP_ITEM, group))
      .filter((price) => price.conditions.length > 0);
  }

  /** Evaluated prices of the shop items in these groups that the player doesn't own. */
  static locked(groups: readonly number[]): ItemConditionSet[] {
    return ItemDraws.prices(groups).filter((price) => price.state !== OWNED);
  }

  static lockedItems(groups: readonly number[]): ItemRow[] {
    return ItemDraws.locked(groups).map((price) => price.getItem());
  }

  /** Items of the categories. A category listed twice returns its items twice, to double their chance. */
  static inCategories(items: readonly ItemRow[], categories: readonly number[]): ItemRow[] {
    return items.flatMap((item) => categories.filter((category) => category === item.ct).map(() => item));
  }

  /** Increases the number of videos watched for an item. */
  static incVnum(item: ItemRow, amount = 1): ItemRecord {
    const record = ItemBox.getUserBoxItem(item);
    record.vnum = (Number(record.vnum) || 0) + amount;
    return record;
  }
}
