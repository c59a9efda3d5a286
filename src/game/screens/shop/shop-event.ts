import type { UIObject } from '../../../ui';

/** What the entries of the shop tell it, on its display object. */
export const ShopEvent = { ItemSelect: 'ItemSelect', CycleItemSelect: 'CycleItemSelect' } as const;

/** An entry stands in a list of the shop. */
export function tellShop(entry: UIObject, event: keyof typeof ShopEvent): void {
  entry.parent?.parent?.fire(event, entry);
}
