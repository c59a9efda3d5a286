import * as W from '../../framework';

const SHOP_ITEM = 1;
const SKINS = 1;
const OWNED = 2;

/** Evaluated prices of all shop items in the groups, in the order of the table. */
const prices = (groups: readonly number[]) =>
  groups
    .flatMap((group) => W.ItemBox.getItemsConditionsByType(SHOP_ITEM, group))
    .filter((price) => price.conditions.length > 0);

const locked = (groups: readonly number[]) => prices(groups).filter((price) => price.state !== OWNED);

/** All items that the player does not own. */
export const getLockArr = (groups: readonly number[] = [SKINS]): W.ItemRow[] =>
  locked(groups).map((price) => price.getItem());

/** One of them at random. */
export const getLockItem = (group = SKINS): W.ItemRow | undefined => pick(getLockArr([group]));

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
  return next && pick(getLockArr().filter((item) => item.id < next.getItemId()));
}

const isLevelPrize = (price: W.ItemConditionSet) => price.getPriceKey() === 'grade_cur';

const inCategories = (items: readonly W.ItemRow[], categories: readonly number[]) =>
  items.flatMap((item) => categories.filter((category) => category === item.ct).map(() => item));

const pick = <T>(list: readonly T[]): T | undefined => list[W.Ran.int(list.length - 1, 0)];
