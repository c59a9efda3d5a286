import type { ItemCondition } from './item-condition';
import type { ItemRow } from './item-rows';
import { type ItemConditionState, pricePrefix } from './price-text';

/** The evaluated price of an item. What it tells about item and price it takes from its first condition. */
export class ItemConditionSet {
  constructor(
    readonly state: ItemConditionState,
    readonly conditions: readonly ItemCondition[],
  ) {}

  getItem(): ItemRow {
    return this.conditions[0].item;
  }

  getItemField<Field extends keyof ItemRow>(field: Field): ItemRow[Field] {
    return this.getItem()[field];
  }

  getItemId(): number {
    return this.getItem().id;
  }

  getPriceKey(): string {
    return this.conditions[0].price_type_key;
  }

  getPricePrefix(): string {
    return pricePrefix(this.getPriceKey());
  }
}
