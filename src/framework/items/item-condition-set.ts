import type { ItemCondition } from './item-condition';
import type { ItemRow } from './item-rows';
import { type ItemConditionState, pricePrefix } from './price-text';

/** Evaluated price of an item. The getters read item and price from the first of its conditions. */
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
