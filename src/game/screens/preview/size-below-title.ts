import * as W from '../../../framework';

/** Ids of tall models, shown at the scale `TALL_SIZE` except in the shop, which has enough height for them. */
const TALL = [1007, 1008];
const TALL_SIZE = 0.8;

/** Scale at which a soldier doesn't cover the title above him. */
export function sizeBelowTitle(model: number): number {
  if (TALL.includes(model)) return TALL_SIZE;
  return W.ItemBox.item_lib.find(({ ml }) => Number(ml) === model)?.shs ?? 1;
}
