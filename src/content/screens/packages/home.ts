import { CH } from '../../../fgui';
import type { PartFile } from '../../../ui';
import * as icons from '../art/icons';
import { filling, slabColors, trough } from '../art/slabs';
import { portrait, uniforms } from '../art/soldier';
import { airDrop } from '../art/treasure';
import { decoration, type PackageTable } from '../packing/package-table';
import { areas, on, startButton, tag, topBar, unused } from '../parts/mode-screen';
import { arrival, scale, toAndFro } from '../parts/movements';
import { component, screen, whole } from '../parts/parts';
import { shared } from '../parts/shared';
import { homeButtons } from './home-buttons';
import { homeSigns } from './home-signs';

const moreAreas: PartFile[] = [
  { kind: 'component', name: 'merge_panel', item: 'TouchArea', ...whole, ...on('merge') },
  component('health_banner', 'HealthBanner', [275, 480], { ...on('running'), touchable: false }),
];

const ready: PartFile[] = [
  ...startButton('btn_start', 890),
  component('btn_game1', shared.warButton, [16, 420], on('ready')),
  component('btn_tower', shared.towerButton, [520, 420], { pinX: 'right', ...on('ready') }),
  component('btn_turn', shared.wheelButton, [16, 300], on('ready')),
  component('btn_handbook', 'HandbookButton', [520, 300], { pinX: 'right', ...on('ready') }),
  component('hint1', 'DragHint', [120, 880], { pinY: 'bottom', touchable: false, ...on('running') }),
];

const merge: PartFile[] = [
  component('btn_videoadd', 'FreeSoldierButton', [14, 784], { pinY: 'bottom', ...on('merge') }),
  component('videoMergeBanner', 'VideoMergeBanner', [516, 784], { pinY: 'bottom', ...on('merge') }),
  component('btn_add_jin', 'NearButton', [14, 920], { pinY: 'bottom', ...on('merge') }),
  component('btn_start2', 'AttackButton', [206, 932], { pinY: 'bottom', ...on('merge') }),
  component('btn_add_yuan', 'FarButton', [446, 920], { pinY: 'bottom', ...on('merge') }),
  component('hint2', 'BuyHint', [124, 714], {
    pivot: [0.5, 0.5],
    pinY: 'bottom',
    touchable: false,
    shows: { tag: [tag.merge], hint_tag: [1] },
  }),
  component('hint3', 'MergeHint', [170, 656], {
    pinY: 'middle',
    touchable: false,
    shows: { tag: [tag.merge], hint_tag: [2] },
  }),
  component('flyvideobox', 'VideoBox', [57, 300], { pivot: [0.5, 0.5], anchored: true, ...on('merge') }),
  component('arrow_tip', 'MergeArrows', [0, 0], { touchable: false, visible: false, ...on('merge') }),
];

export const homePackage: PackageTable = {
  name: 'Home',
  folder: 'res/atlas/fgui_main',
  pictures: {
    swords: icons.swords,
    sword: icons.sword,
    bow: icons.bow,
    merge: icons.merge,
    crowd: icons.crowd,
    book: icons.book,
    airDrop,
    arrow: icons.arrowDown,
    bothWays: icons.bothWays,
    near: portrait(uniforms.blue, '#ff3b3b'),
    far: portrait(uniforms.green),
    trough: { art: trough(24, 24), borders: [12, 11, 12, 11], density: 3 },
    life: { art: filling(slabColors.green, 14, 14), borders: [7, 6, 7, 6], density: 3 },
    enemyLife: { art: filling(slabColors.red, 14, 14), borders: [7, 6, 7, 6], density: 3 },
  },
  components: {
    Main: {
      ...screen,
      controllers: [
        { name: 'ch', pages: [...CH] },
        { name: 'tag', pages: 5 },
        { name: 'grade', pages: 2 },
        { name: 'hint_tag', pages: 3 },
      ],
      parts: [
        ...areas,
        ...moreAreas,
        ...topBar('banner_gold', ['built', 'ready', 'merge'], ['running', 'merge']),
        ...ready,
        ...merge,
        ...unused('btn_start_def', 'btn_all_test', 'btn_home1', 'btn_more'),
        ...unused('btn_add', 'btn_check', 'btn_test1', 'btn_test2'),
      ],
      transitions: [
        {
          name: 't0',
          steps: ['btn_add_jin', 'btn_start2', 'btn_add_yuan', 'btn_videoadd', 'videoMergeBanner'].flatMap(
            (part, i) => arrival(part, 'y', 90, i * 0.05),
          ),
        },
        {
          name: 'hand_scale',
          steps: toAndFro(scale, { part: 'hint2', from: 1, to: 0.9, seconds: 0.35 }),
        },
      ],
    },
    ...homeButtons,
    ...homeSigns,
  },
  binders: [
    {
      name: 'HomeUI',
      item: 'Main',
      base: 'FComp',
      fields:
        'hint2 btn_start_def btn_all_test banner_sp touch_panel merge_panel hint1 btn_return btn_setting btn_home1 btn_handbook btn_more btn_add btn_check btn_videoadd btn_turn btn_start2 btn_add_jin btn_add_yuan flyvideobox hint3 arrow_tip btn_start btn_game1 btn_tower btn_test1 btn_test2 lb_grade lab_near_price lab_far_price img_arrow1 img_arrow2 health_banner banner_gold videoMergeBanner ch tag grade hint_tag near_tag far_tag start_scale hand_scale t0 t1 t2 t3',
    },
    ...['BtnAnim1', 'BtnAnim2', 'BtnAnim3'].map(decoration),
    { name: 'HpBanner', item: 'HpBanner', fields: 'pro1 pro2 bar hp_tag' },
    { name: 'HealthBanner', item: 'HealthBanner', fields: 'lb_hp' },
    { name: 'VideoMergeBanner', item: 'VideoMergeBanner', base: 'FButton', fields: 'plan sp lb_time hc' },
  ],
};
