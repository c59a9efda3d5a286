import type { PartFile } from '../../../ui';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { hint, swiping } from '../parts/hints';
import { component, image, screen, touchArea, whole } from '../parts/parts';
import { shared } from '../parts/shared';

/** Pages of `tag`: what can't be seen in a phase can't be touched in it. */
const tag = { built: 0, ready: 1, running: 2 };
const on = (...pages: (keyof typeof tag)[]) => ({ shows: { tag: pages.map((page) => tag[page]) } });
/** Wired, but on no page. */
const hidden = { shows: { tag: [] } };

const top: PartFile[] = [
  component('banner_gold', 'ui://Icon/BannerGold', [14, 60], { pinY: 'camera', ...on('ready', 'running') }),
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
  component('btn_game1', shared.startButton, [150, 890], { pinY: 'bottom', ...on('ready') }),
  component('btn_start', shared.homeButton, [16, 420], on('ready')),
  component('btn_tower', shared.towerButton, [520, 420], { pinX: 'right', ...on('ready') }),
];

/** Its screen is not built yet; the last two have no use. */
const later: PartFile[] = ['btn_turn', 'btn_add', 'btn_more'].map((name) =>
  component(name, shared.homeButton, [0, 0], hidden),
);

export const warHomePackage: PackageTable = {
  name: 'WarHome',
  folder: 'res/atlas/fgui_main',
  components: {
    Main: {
      ...screen,
      controllers: [{ name: 'tag', pages: 3 }],
      parts: [
        { kind: 'component', name: 'touch_panel', item: 'TouchArea', ...whole, ...on('running') },
        ...top,
        ...ready,
        component('hint1', 'SwipeHint', [160, 850], { pinY: 'bottom', touchable: false, ...on('running') }),
        ...later,
      ],
    },
    TouchArea: touchArea,
    /** Only the way up leads anywhere at the start. */
    SwipeHint: hint(
      320,
      captions.swipeUp,
      [image('hand', shared.hand, [118, -10, 84, 98])],
      swiping('t1', -150, 0.7),
    ),
  },
  binders: [
    {
      name: 'WarHomeUI',
      item: 'Main',
      base: 'FComp',
      fields:
        'touch_panel hint1 btn_return btn_setting btn_turn btn_add btn_more btn_start btn_game1 btn_tower lb_grade banner_gold tag',
    },
  ],
};
