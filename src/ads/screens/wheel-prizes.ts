import type * as W from '../../framework';
import { AdCache } from '../cache/ad-cache';

type PrizeKind = 'item' | 'gold' | 'diamond';

const picture = (name: string) => `ui://TurnTable/${name}`;

/** What the six slots of the wheel hold. A game puts its own prizes in before it opens the wheel. */
export const wheelPrizes = {
  MulList: [100, 1, 400, 1, 300, 200],
  ImgList: ['lucky_ (12)', 'lucky_ (20)', 'lucky_ (13)', 'lucky_ (19)', 'lucky_ (22)', 'lucky_ (21)'].map(
    picture,
  ),
  TextList: ['x100', 'lucky_ (15)', 'x400', 'lucky_ (14)', 'x300', 'x200'].map(picture),
  ResultType: ['gold', 'gold', 'gold', 'gold', 'gold', 'gold'] as PrizeKind[],
  /** Slots that come with every third spin only. */
  BestRewards: [1, 3],
  /** Slot of the last spin. */
  ResultIndex: 1,
  /** Size of the picture of an item. */
  RewardScale: 1,
  /** For each best slot with an item: groups and kinds that it is drawn from. */
  RewardSids: [{ sids: [1], cts: [1] }],
  // For each best slot with an item, once the player has them all.
  MaxMul: [200, 200],
  MaxImg: [picture('lucky_ (20)'), picture('lucky_ (20)')],
  MaxText: [picture('lucky_ (14)'), picture('lucky_ (14)')],
  MaxType: ['gold', 'gold'] as PrizeKind[],
  /** Picture of an item. */
  GetImg: null as ((item: W.ItemRow) => string) | null,
};

/** Draws an item for each best slot that gives one; a slot without any left pays its substitute from now on. */
export function drawItems(): Map<number, W.ItemRow> {
  const drawn = new Map<number, W.ItemRow>();
  const table = wheelPrizes;
  const slots = table.BestRewards.filter((slot) => table.ResultType[slot] === 'item');
  slots.forEach((slot, at) => {
    const source = table.RewardSids[at];
    const item = source && AdCache.getLockItemByArr(source.sids, source.cts);
    if (item) {
      drawn.set(slot, item);
      table.ImgList[slot] = table.GetImg?.(item) ?? '';
      return;
    }
    table.MulList[slot] = table.MaxMul[at];
    table.ImgList[slot] = table.MaxImg[at];
    table.TextList[slot] = table.MaxText[at];
    table.ResultType[slot] = table.MaxType[at];
  });
  return drawn;
}
