import * as W from '../../../framework';

/** Evaluates the price again at each press: the player may have got more money since it was shown. */
const priceNow = ({ item, price_type_key: key }: W.ItemCondition) =>
  W.ItemCondition.itemAllConditions(item).conditions.find((term) => term.price_type_key === key);

/** Whether the player can buy an item now ("met"), or why not; "else" means that the shop doesn't sell it. */
export function hurdle(condition: W.ItemCondition): 'met' | 'owned' | 'money' | 'video' | 'else' {
  const { state, price_type_key: key } = priceNow(condition) ?? condition;
  if (state === 2) return 'owned';
  if (state === 1) return 'met';
  if (key === W.ItemConditionType.Video) return 'video';
  return key === W.ItemConditionType.Gold || key === 'diamond_cur' ? 'money' : 'else';
}

/** Pays for an item and gives it to the player. If he can't pay, returns false and changes nothing. */
export const buy = ({ item, price_type_key: key }: W.ItemCondition): boolean =>
  W.ItemBox.mergeItem(W.ItemCondition.itemAllConditions(item), key);
