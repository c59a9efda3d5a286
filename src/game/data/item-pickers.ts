import * as W from '../../framework';

const SKINS = 1;
const { inCategories, locked, prices } = W.ItemDraws;

/** Shop items of the given kinds (1 soldier skins, 2 pets) that the player doesn't own. */
export const getLockArr = (groups: readonly number[] = [SKINS]): W.ItemRow[] =>
  W.ItemDraws.lockedItems(groups);

/** A random shop item that the player doesn't own. */
export const getLockItem = (group = SKINS): W.ItemRow | undefined => W.Ran.one(getLockArr([group]));

/** A random item, not owned yet, that is sold for gold or videos. Listing a category twice doubles its chance. */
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

/** Items that only the prize wheel gives, owned or not. */
export function getTurnItemByArr(
  groups: readonly number[] = [SKINS],
  categories: readonly number[] = [1],
): W.ItemRow[] {
  const items = prices(groups)
    .filter((price) => price.getPriceKey() === 'turn_cur')
    .map((price) => price.getItem());
  return inCategories(items, categories);
}

/** The last skin in the table that the player's level has unlocked but that isn't owned yet. */
export const getUnlocked = (): W.ItemRow | undefined =>
  prices([SKINS])
    .filter((price) => isLevelPrize(price) && price.state === 1)
    .pop()
    ?.getItem();

/** A random skin, not owned yet, whose id is below that of the next skin unlocked by a level. */
export function getUnlockedWeapon(): W.ItemRow | undefined {
  const next = locked([SKINS]).find(isLevelPrize);
  return next && W.Ran.one(getLockArr().filter((item) => item.id < next.getItemId()));
}

const isLevelPrize = (price: W.ItemConditionSet) => price.getPriceKey() === 'grade_cur';
