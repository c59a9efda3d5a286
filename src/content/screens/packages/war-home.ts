import type { PartFile } from '../../../ui';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { hint, swiping } from '../parts/hints';
import { areas, controllers, entrances, on, startButton, topBar, unused } from '../parts/mode-screen';
import { component, image, layer, screen, touchArea } from '../parts/parts';
import { shared } from '../parts/shared';

const ready: PartFile[] = [
  ...startButton('btn_game1', 890),
  component('btn_turn', shared.wheelButton, [16, 300], on('ready')),
  component('btn_start', shared.homeButton, [16, 420], on('ready')),
  component('btn_tower', shared.towerButton, [520, 420], { pinX: 'right', ...on('ready') }),
];

export const warHomePackage: PackageTable = {
  name: 'WarHome',
  folder: 'res/atlas/fgui_main',
  components: {
    Main: {
      ...screen,
      controllers,
      parts: [
        ...areas,
        ...topBar('banner_gold'),
        ...ready,
        component('hint1', 'SwipeHint', [160, 850], { pinY: 'bottom', touchable: false, ...on('running') }),
        ...unused('btn_add', 'btn_check', 'btn_more'),
      ],
      transitions: entrances('btn_game1', ['btn_turn', 'btn_start'], ['btn_tower']),
    },
    Layer: layer,
    TouchArea: touchArea,
    /** Hint to swipe up, the only possible direction at the start. */
    SwipeHint: hint(
      320,
      captions.swipeUp,
      [image('hand', shared.hand, [118, -10, 84, 98])],
      swiping('t1', 'y', -150, 0.7),
    ),
  },
  binders: [
    {
      name: 'WarHomeUI',
      item: 'Main',
      base: 'FComp',
      fields:
        'banner_sp touch_panel btn_setting btn_more btn_add btn_check btn_turn btn_return hint1 btn_start btn_game1 btn_tower lb_grade banner_gold ch tag near_tag t1 t2 t3 t0',
    },
  ],
};
