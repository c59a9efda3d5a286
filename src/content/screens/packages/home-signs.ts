import type { ComponentFile } from '../../../ui';
import { captions } from '../captions';
import { hint, swiping, waving } from '../parts/hints';
import { component, digits, image, layer, touchArea } from '../parts/parts';
import { shared } from '../parts/shared';

const bar = (filling: string): ComponentFile => ({
  kind: 'component',
  as: 'bar',
  width: 80,
  height: 12,
  parts: [image('trough', 'trough', [0, 0, 80, 12], { pinX: 'both' }), image('bar', filling, [2, 2, 76, 8])],
});

export const homeSigns: Record<string, ComponentFile> = {
  Layer: layer,
  TouchArea: touchArea,
  HpBanner: {
    kind: 'component',
    width: 80,
    height: 12,
    pivot: [0.5, 0.5],
    anchored: true,
    solid: false,
    controllers: [{ name: 'hp_tag', pages: 2 }],
    parts: [
      component('pro1', 'LifeBar', [0, 0], { value: 100, shows: { hp_tag: [0] } }),
      component('pro2', 'EnemyLifeBar', [0, 0], { value: 100, shows: { hp_tag: [1] } }),
    ],
  },
  LifeBar: bar('life'),
  EnemyLifeBar: bar('enemyLife'),
  HealthBanner: {
    kind: 'component',
    width: 90,
    height: 50,
    solid: false,
    parts: [
      image('field', shared.capsule, [0, 0, 90, 50]),
      image('crowd', 'crowd', [2, 4, 38, 38]),
      digits('lb_hp', 'white', '1', [38, 4, 46, 42], 34),
    ],
  },
  DragHint: hint(
    400,
    captions.drag,
    [image('way', 'bothWays', [40, 26, 320, 56]), image('hand', shared.hand, [78, 10, 84, 98])],
    waving('t1', 'x', 180, 0.9),
  ),
  BuyHint: hint(
    392,
    captions.buySoldier,
    // Places the hand on the button that sells melee soldiers, below the hint.
    [image('hand', shared.hand, [12, 222, 84, 98])],
    waving('t2', 'y', 14, 0.35),
  ),
  MergeHint: hint(
    300,
    captions.mergeSoldiers,
    // The hand moves from one field of the merge board to the next.
    [image('hand', shared.hand, [40, 0, 76, 88])],
    swiping('t3', 'x', 100, 0.8),
  ),
  /** Two arrows for the soldiers who can merge. The game's code places them above the soldiers' docks. */
  MergeArrows: {
    kind: 'component',
    width: 640,
    height: 1138,
    solid: false,
    parts: ['img_arrow1', 'img_arrow2'].map((name) =>
      image(name, 'arrow', [0, 0], { pivot: [0.5, 0], anchored: true }),
    ),
  },
};
