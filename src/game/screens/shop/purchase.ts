import * as W from '../../../framework';

/** Told anew at each press: the player may have come to money since the price was shown. */
const priceNow = ({ item, price_type_key: key }: W.ItemCondition) =>
  W.ItemCondition.itemAllConditions(item).conditions.find((term) => term.price_type_key === key);

/** What an item still costs the player; "met" for nothing, "else" for what the shop doesn't sell. */
export function hurdle(condition: W.ItemCondition): 'met' | 'owned' | 'money' | 'video' | 'else' {
  const { state, price_type_key: key } = priceNow(condition) ?? condition;
  if (state === 2) return 'owned';
  if (state === 1) return 'met';
  if (key === W.ItemConditionType.Video) return 'video';
  return key === W.ItemConditionType.Gold || key === 'diamond_cur' ? 'money' : 'else';
}

/** Pays for the item and owns it; false when the price is not met, and nothing changes. */
export const buy = ({ item, price_type_key: key }: W.ItemCondition): boolean =>
  W.ItemBox.mergeItem(W.ItemCondition.itemAllConditions(item), key);
