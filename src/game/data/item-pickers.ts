import * as W from '../../framework';

const SKINS = 1;
const { inCategories, locked, prices } = W.ItemDraws;

/** All items that the player does not own. */
export const getLockArr = (groups: readonly number[] = [SKINS]): W.ItemRow[] =>
  W.ItemDraws.lockedItems(groups);

/** One of them at random. */
export const getLockItem = (group = SKINS): W.ItemRow | undefined => W.Ran.one(getLockArr([group]));

/** A random one of the categories that gold or videos buy; a category named twice counts double. */
export function getLockItemByArr(
  groups: readonly number[] = [SKINS],
  categories: readonly number[] = [1],
): W.ItemRow | undefined {
  const keys: string[] = [W.ItemConditionType.Gold, W.ItemConditionType.Video];
  const items = locked(groups)
    .filter((price) => keys.includes(price.getPriceKey()))
    .map((price) => price.getItem());
  return W.Ran.pick(inCategories(items, categories), 1)[0];
}

/** What only the prize wheel gives, owned or not. */
export function getTurnItemByArr(
  groups: readonly number[] = [SKINS],
  categories: readonly number[] = [1],
): W.ItemRow[] {
  const items = prices(groups)
    .filter((price) => price.getPriceKey() === 'turn_cur')
    .map((price) => price.getItem());
  return inCategories(items, categories);
}

/** The last skin that the player's level has opened but that is not owned yet. */
export const getUnlocked = (): W.ItemRow | undefined =>
  prices([SKINS])
    .filter((price) => isLevelPrize(price) && price.state === 1)
    .pop()
    ?.getItem();

/** A random skin not owned that stands before the next one that a level opens. */
export function getUnlockedWeapon(): W.ItemRow | undefined {
  const next = locked([SKINS]).find(isLevelPrize);
  return next && W.Ran.one(getLockArr().filter((item) => item.id < next.getItemId()));
}

const isLevelPrize = (price: W.ItemConditionSet) => price.getPriceKey() === 'grade_cur';
