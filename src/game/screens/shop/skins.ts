import * as W from '../../../framework';

/** Kind of shop item: soldier skins, which the hero of the Tower mode wears. */
export const SKINS = 1;

export const isSkin = ({ sid }: W.ItemRow): boolean => sid === SKINS;

export const isWorn = (set: W.ItemConditionSet): boolean =>
  set.state === 2 && isSkin(set.getItem()) && set.getItemId() === W.ICache.getPlayerSkin();
