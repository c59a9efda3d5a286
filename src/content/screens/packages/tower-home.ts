import type { PartFile } from '../../../ui';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { hint, waving } from '../parts/hints';
import { component, image, screen, touchArea, whole } from '../parts/parts';
import { shared } from '../parts/shared';

/** Pages of `tag`: what can't be seen in a phase can't be touched in it. */
const tag = { built: 0, ready: 1, running: 2 };
const on = (...pages: (keyof typeof tag)[]) => ({ shows: { tag: pages.map((page) => tag[page]) } });
/** Wired, but on no page. */
const hidden = { shows: { tag: [] } };

const top: PartFile[] = [
  component('banner_diamond', 'ui://Icon/BannerDiamond', [14, 76], {
    pinY: 'camera',
    ...on('ready', 'running'),
  }),
  component('level', shared.levelSign, [245, 62], { pinX: 'center', pinY: 'camera', touchable: false }),
  component('btn_setting', shared.settingButton, [538, 60], {
    pinX: 'right',
    pinY: 'camera',
    ...on('ready'),
  }),
  component('btn_return', shared.returnButton, [538, 60], {
    pinX: 'right',
    pinY: 'camera',
    ...on('running'),
  }),
];

const ready: PartFile[] = [
  component('startGlow', shared.glow, [240, 878], {
    pinY: 'bottom',
    touchable: false,
    pivot: [0.5, 0.5],
    scale: [3.2, 1.7],
    ...on('ready'),
  }),
  component('btn_tower', shared.startButton, [150, 890], { pinY: 'bottom', ...on('ready') }),
  component('btn_start', shared.homeButton, [16, 904], { pinY: 'bottom', ...on('ready') }),
  component('btn_game1', shared.warButton, [520, 904], { pinX: 'right', pinY: 'bottom', ...on('ready') }),
];

/** Their screens are not built yet; the last four have no use, or only for developers. */
const later: PartFile[] = ['btn_shop', 'btn_turn', 'btn_add', 'btn_more', 'btn_test', 'btn_grade'].map(
  (name) => component(name, shared.warButton, [0, 0], hidden),
);

export const towerHomePackage: PackageTable = {
  name: 'TowerHome',
  folder: 'res/atlas/fgui_main',
  components: {
    Main: {
      ...screen,
      controllers: [{ name: 'tag', pages: 3 }],
      parts: [
        { kind: 'component', name: 'touch_panel', item: 'TouchArea', ...whole, ...on('running') },
        ...top,
        ...ready,
        component('hint1', 'DropHint', [0, 900], { pinY: 'middle', touchable: false, ...on('running') }),
        ...later,
      ],
    },
    TouchArea: touchArea,
    /** From the hero to the lower room of the first level. */
    DropHint: hint(
      640,
      captions.dragIntoRoom,
      [image('hand', shared.hand, [134, -83, 84, 98])],
      waving('t1', 'x', 312, 1.1),
    ),
  },
  binders: [
    {
      name: 'TowerHomeUI',
      item: 'Main',
      base: 'FComp',
      fields:
        'touch_panel hint1 btn_return btn_setting btn_turn btn_shop btn_add btn_more btn_test btn_grade btn_start btn_game1 btn_tower lb_grade banner_diamond tag',
    },
  ],
};
