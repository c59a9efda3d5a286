import type * as W from '../../framework';
import { AdCache } from '../cache/ad-cache';

type PrizeKind = 'item' | 'gold' | 'diamond';

const picture = (name: string) => `ui://TurnTable/${name}`;

/** Prizes in the wheel's six slots. A game sets its own before it opens the wheel. */
export const wheelPrizes = {
  MulList: [100, 1, 400, 1, 300, 200],
  ImgList: ['lucky_ (12)', 'lucky_ (20)', 'lucky_ (13)', 'lucky_ (19)', 'lucky_ (22)', 'lucky_ (21)'].map(
    picture,
  ),
  TextList: ['x100', 'lucky_ (15)', 'x400', 'lucky_ (14)', 'x300', 'x200'].map(picture),
  ResultType: ['gold', 'gold', 'gold', 'gold', 'gold', 'gold'] as PrizeKind[],
  /** Slots with the best prizes, won only by every third spin. */
  BestRewards: [1, 3],
  /** Slot that the last spin won. */
  ResultIndex: 1,
  /** Scale of an item's picture on the wheel. */
  RewardScale: 1,
  /** Items to win in each item slot of `BestRewards`: `sids` are groups (1: skins, 2: pets), `cts` gift categories. */
  RewardSids: [{ sids: [1], cts: [1] }],
  // Replacement prizes for the slots in `BestRewards`, for players who own all their items.
  MaxMul: [200, 200],
  MaxImg: [picture('lucky_ (20)'), picture('lucky_ (20)')],
  MaxText: [picture('lucky_ (14)'), picture('lucky_ (14)')],
  MaxType: ['gold', 'gold'] as PrizeKind[],
  /** Set by the game: returns the address of an item's picture. */
  GetImg: null as ((item: W.ItemRow) => string) | null,
};

/**
 * Picks a random item for each item slot in `BestRewards`. If the player already owns every possible item, the slot
 * gets its replacement prize from now on.
 */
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
