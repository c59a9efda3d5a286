import { beforeEach, describe, expect, it } from 'vitest';
import { metaTables } from '../../content/tables';
import { PlayerCache as Cache } from '../save/player-cache';
import { TestPhone } from '../testing/test-phone';
import { ItemBox } from './item-box';
import { ItemCondition } from './item-condition';
import { foldStates, type ItemConditionState } from './price-text';

const item = (id: number) => ItemBox.getItemByID(id);
const stateOf = (price: string) => ItemCondition.itemAllConditions({ ...item(2), pt: price }).state;

beforeEach(() => new TestPhone().start());

describe('prices', () => {
  it.each([
    [[1, 0], '&', 0],
    [[1, 1], '&', 1],
    [[1, 0], '|', 1],
    [[0, 0], '|', 0],
    [[2, 0], '&', 2],
    [[0, 1, 1], '&|', 1],
    [[1, 1, 0], '|&', 0],
    [[], '', 0],
  ] as [ItemConditionState[], string, number][])('%j joined by "%s" give %i', (states, operators, state) => {
    expect(foldStates(states, [...operators])).toBe(state);
  });

  it.each([
    ['init=0', 2],
    ['diamond_cur=200', 1],
    ['diamond_cur=201', 0],
    ['share_always=9', 1],
    ['video_chip=1', 0],
    ['task=6', 0],
    ['task=0', 1],
    ['task=999', 0],
    ['', 0],
    ['diamond_cur=200&gold_cur=301', 0],
    ['diamond_cur=200|gold_cur=301', 1],
  ])('"%s" is in state %i for a player with 200 diamonds and 300 gold', (price, state) => {
    Cache.set('diamond', 200);
    Cache.set('gold', 300);
    expect(stateOf(price)).toBe(state);
  });
});

describe('items', () => {
  it('sells a skin for diamonds, once', () => {
    Cache.set('diamond', 250);
    item(2).pt = 'diamond_cur=200';
    const offer = ItemBox.getItemState(2);
    expect(offer.conditions[0]).toMatchObject({ price_type_key: 'diamond_cur', price: 200, user_has: 250 });
    expect(ItemBox.mergeItem(offer, 'gold')).toBe(false);
    expect(ItemBox.mergeItem(offer, 'diamond')).toBe(true);
    expect([Cache.get('diamond'), ItemBox.getUserBoxItem(item(2)).num]).toEqual([50, 1]);
    Cache.set('diamond', 0);
    expect(ItemBox.getItemState(2).state).toBe(2);
    expect(ItemBox.mergeItem(ItemBox.getItemState(2), 'diamond')).toBe(false);
  });

  it('counts watched videos as chips, which pay for the skin', () => {
    item(4).pt = 'video_chip=1';
    expect(ItemBox.incItemChip(item(4))?.num).toBe(1);
    expect([Cache.get('video'), ItemBox.getItemState(4).state]).toEqual([1, 1]);
    expect(ItemBox.mergeItem(ItemBox.getItemState(4), 'video')).toBe(true);
    expect([ItemBox.getChipUserBoxItem(item(4)).num, ItemBox.getItemState(4).state]).toEqual([0, 2]);
    expect(ItemBox.incItemChip(item(30))).toBeUndefined();
  });

  it('lists a group in table order; never lets a count fall below 0', () => {
    const skins = metaTables().item_lib.filter(({ ty, sid }) => ty === 1 && sid === 1);
    const listed = ItemBox.getItemsConditionsByType(1, 1);
    expect(listed.map((skin) => skin.getItemId())).toEqual(skins.map(({ id }) => id));
    ItemBox.incItem(item(3), 2);
    expect(ItemBox.decItem(item(3), 3).num).toBe(0);
  });
});
