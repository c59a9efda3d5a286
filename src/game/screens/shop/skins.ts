import * as W from '../../../framework';

/** The group of items that the hero of the Tower mode can wear. */
export const SKINS = 1;

export const isSkin = ({ sid }: W.ItemRow): boolean => sid === SKINS;

export const isWorn = (set: W.ItemConditionSet): boolean =>
  set.state === 2 && isSkin(set.getItem()) && set.getItemId() === W.ICache.getPlayerSkin();
