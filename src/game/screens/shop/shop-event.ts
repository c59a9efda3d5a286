import type { UIObject } from '../../../ui';

/** Events that the entries of the shop's lists fire on the shop. */
export const ShopEvent = { ItemSelect: 'ItemSelect', CycleItemSelect: 'CycleItemSelect' } as const;

/** Fires an event on the shop, which is the parent of the entry's list. */
export function tellShop(entry: UIObject, event: keyof typeof ShopEvent): void {
  entry.parent?.parent?.fire(event, entry);
}
