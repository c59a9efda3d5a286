import { beforeEach, expect, it } from 'vitest';
import { PlayerCache } from '../save/player-cache';
import { TestPhone } from '../testing/test-phone';
import { Loadout, type LoadoutConfig } from './loadout';
import { LoadoutSlotKind } from './loadout-slots';

const { Main, Sub, Shared } = LoadoutSlotKind;
const SLOTS = [
  { kind: Main, key: 'hero', accept: 1 },
  { kind: Sub, key: 'hat', accept: 'h' },
  { kind: Sub, key: 'shoes', accept: 's', data: { size: 3 } },
  { kind: Shared, key: 'flag', accept: 2 },
];
const config = (slots: LoadoutConfig['slots'] = SLOTS): LoadoutConfig => ({ name: 'team', slots, rc: 2 });

let phone: TestPhone;
beforeEach(() => {
  phone = new TestPhone();
  phone.start((tables) => {
    tables.item_lib[5].ae = 'crown';
  });
});
const owned = (id: number) => PlayerCache._ItemBox.user_item_box[id].num;

it('gives each role its own slots, and all roles the shared ones', () => {
  const team = new Loadout(config());
  expect(team.groups.map(({ mainSlot, subs }) => [mainSlot?.key, subs.map(({ key }) => key)])).toEqual(
    new Array(2).fill(['hero', ['hat', 'shoes']]),
  );
  expect([team.getMain(1), team.getSub('hat'), team.getSub('none'), team.getShared('flag')]).toEqual([
    -1, -1, -1, -1,
  ]);
  expect([team.getMainSlot(5), team.getDefData('shoes')]).toEqual([undefined, { size: 3 }]);
  team.setSub('none', 3);
  team.setMain(3, 7);
  expect(team.findSlotOfItem(3)).toBeUndefined();
});

it('gives the player each default item once, if it exists', () => {
  const before = owned(1);
  const team = new Loadout(config(), { mainSlot: [1, 'crown'], subIds: [[3], ['', 9999]], sharedIds: [0] });
  expect([team.getMain(), team.getMain(1), team.getSub('hat'), team.getSub('shoes')]).toEqual([1, 5, 3, -1]);
  expect([owned(1), owned(5), owned(3), owned(0)]).toEqual([Math.max(1, before), 1, 1, 0]);
  new Loadout(config(), { mainSlot: 'crown' });
  expect(owned(5)).toBe(1);
  expect([team.isUnequipped(1), team.isUnequipped(4), team.findSlotOfItem(5)?.key]).toEqual([
    false,
    true,
    'hero',
  ]);
});

it('is restored after a restart, even if slots were added', () => {
  const team = new Loadout(config(), { mainSlot: 1 }, true);
  team.setSub('shoes', 4, 1);
  team.setShared('flag', 6);
  phone.frame();
  phone.start();
  const slots = [SLOTS[0], { kind: Sub, key: 'belt', accept: 'b' }, ...SLOTS.slice(1)];
  const again = new Loadout(config(slots), { mainSlot: 2 }, true);
  expect([
    again.getMain(),
    again.getSub('shoes', 1),
    again.getSub('belt', 1),
    again.getShared('flag'),
  ]).toEqual([1, 4, -1, 6]);
  const copy = again.clone();
  copy.setMain(9);
  expect([copy.getKind('belt'), copy.getAccept('flag'), again.getMain()]).toEqual([Sub, 2, 1]);
  again.restore({ groups: [{ mainSlot: { itemId: 'x' }, subs: 3 }], shared: [null] });
  expect(again.getMain()).toBe(1);
});
