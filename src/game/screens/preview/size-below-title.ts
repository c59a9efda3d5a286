import * as W from '../../../framework';

/** The shop has room for them in full size. */
const TALL = [1007, 1008];
const TALL_SIZE = 0.8;

/** Size at which a soldier leaves the title above him free: that of the shop, which shows the large ones smaller. */
export function sizeBelowTitle(model: number): number {
  if (TALL.includes(model)) return TALL_SIZE;
  return W.ItemBox.item_lib.find(({ ml }) => Number(ml) === model)?.shs ?? 1;
}
