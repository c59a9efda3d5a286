import type { PartFile } from '../../../ui';
import { stall } from '../art/icons';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { hint, swiping } from '../parts/hints';
import { areas, controllers, entrances, on, startButton, topBar, unused } from '../parts/mode-screen';
import { component, image, layer, screen, touchArea } from '../parts/parts';
import { shared } from '../parts/shared';
import { sideButton } from './mode-parts';

const ready: PartFile[] = [
  ...startButton('btn_tower', 970),
  component('btn_start', shared.homeButton, [16, 984], { pinY: 'bottom', ...on('ready') }),
  component('btn_game1', shared.warButton, [520, 984], { pinX: 'right', pinY: 'bottom', ...on('ready') }),
  component('btn_turn', shared.wheelButton, [16, 170], { pinY: 'camera', ...on('ready') }),
  component('btn_shop', 'ShopButton', [520, 170], { pinX: 'right', pinY: 'camera', ...on('ready') }),
];

export const towerHomePackage: PackageTable = {
  name: 'TowerHome',
  folder: 'res/atlas/fgui_main',
  pictures: { stall },
  components: {
    Main: {
      ...screen,
      controllers,
      parts: [
        ...areas,
        ...topBar('banner_diamond'),
        ...ready,
        component('hint1', 'DropHint', [0, 900], { pinY: 'middle', touchable: false, ...on('running') }),
        ...unused('btn_add', 'btn_check', 'btn_more', 'btn_test', 'btn_grade'),
      ],
      transitions: entrances('btn_tower', ['btn_turn', 'btn_start'], ['btn_shop', 'btn_game1']),
    },
    Layer: layer,
    TouchArea: touchArea,
    ShopButton: sideButton('stall', captions.shop),
    /** Hint to drag the hero into the lower room of the first level's tower. */
    DropHint: hint(
      640,
      captions.dragIntoRoom,
      [image('hand', shared.hand, [134, -83, 84, 98])],
      swiping('t1', 'x', 312, 1),
    ),
  },
  binders: [
    {
      name: 'TowerHomeUI',
      item: 'Main',
      base: 'FComp',
      fields:
        'banner_sp touch_panel btn_setting btn_more btn_add btn_check btn_turn btn_return hint1 btn_shop btn_test btn_grade btn_start btn_game1 btn_tower lb_grade banner_diamond ch tag near_tag t1 t2 t3 t0',
    },
  ],
};
