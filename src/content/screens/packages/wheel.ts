import type { ComponentFile, PartFile } from '../../../ui';
import { amounts, amountText } from '../art/prizes';
import { ribbonTitle } from '../art/titles';
import { star } from '../art/treasure';
import {
  DISC,
  emptyStar,
  evenBulbs,
  hub,
  needle,
  oddBulbs,
  RIM,
  SLOT,
  slotLight,
  wheelDisc,
  wheelRim,
} from '../art/wheel';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { inviting, toAndFro } from '../parts/movements';
import { dialog } from '../parts/paper';
import { component, digits, image, label, loader, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';

type Box = [x: number, y: number, width: number, height: number];

const WIDTH = 640;
const HEIGHT = 930;
/** Height of the dialog that shows the odds. It has no button to spin, so it is lower than `HEIGHT`. */
const ODDS_HEIGHT = 800;
/** Centre of the wheel. */
const [X, Y] = [320, 422];
const around = (width: number, height = width): Box => [X - width / 2, Y - height / 2, width, height];

/** Positions in a slot, whose tip points down: the prize's amount is near the rim, the prize's picture below it. */
const AMOUNT: Box = [62, 36, 132, 44];
const PICTURE: Box = [78, 78, 100, 92];

const wheelPictures = {
  disc: { art: wheelDisc, density: 1.5 },
  rim: { art: wheelRim, density: 1.4 },
  even: { art: evenBulbs, density: 0.5 },
  odd: { art: oddBulbs, density: 0.5 },
  needle,
  hub,
  star,
  emptyStar,
};

/** Disc of the prize wheel. `items` are the components of its slots, counter-clockwise from the needle. */
const discOf = (items: string[]): ComponentFile => ({
  kind: 'component',
  width: DISC,
  height: DISC,
  parts: [
    image('disc', 'disc', [0, 0, DISC, DISC]),
    ...items.map((item, slot) =>
      component(`item${slot}`, item, [DISC / 2, DISC / 2], {
        pivot: [0.5, 1],
        anchored: true,
        rotation: -60 * slot,
      }),
    ),
  ],
});

/** Rim with two groups of bulbs that light up in turn. */
const rim: ComponentFile = {
  kind: 'component',
  width: RIM,
  height: RIM,
  parts: ['rim', 'even', 'odd'].map((name) => image(name, name, [0, 0, RIM, RIM])),
  transitions: [
    {
      name: 'lights',
      auto: true,
      steps: [
        ...toAndFro(['alpha'], { part: 'even', from: 1, to: 0, seconds: 0.5 }),
        ...toAndFro(['alpha'], { part: 'odd', from: 0, to: 1, seconds: 0.5 }),
      ],
    },
  ],
};

/** Three stars for the spins until the best prize. Page n of the controller `pr_tag` shows n spins as done. */
const progress: PartFile[] = [0, 1, 2].flatMap((spin) => {
  const box: Box = [70 + spin * 46, 746, 46, 46];
  const pages = [0, 1, 2, 3];
  return [
    image(`open${spin}`, 'emptyStar', box, { shows: { pr_tag: pages.filter((page) => page <= spin) } }),
    image(`done${spin}`, 'star', box, { shows: { pr_tag: pages.filter((page) => page > spin) } }),
  ];
});

const wheel = (height: number, hint: PartFile[], buttons: PartFile[]): ComponentFile => ({
  kind: 'component',
  width: WIDTH,
  height,
  controllers: [
    { name: 'tab', pages: 2 },
    { name: 'pr_tag', pages: 4 },
  ],
  parts: [
    component('rays', shared.rays, around(900), { touchable: false }),
    component('table', 'Disc', around(DISC), { pivot: [0.5, 0.5], touchable: false }),
    component('frame', 'Rim', around(RIM), { touchable: false }),
    image('hub', 'hub', around(144)),
    image('needle', 'needle', [X - 42, 88, 84, 112], { pivot: [0.5, 0.32] }),
    image('title', 'title', [110, 0, 420, 127]),
    image('hintField', shared.capsule, [50, 738, 540, 62]),
    ...hint,
    ...buttons,
    component('btn_close', shared.closeButton, [546, 8]),
  ],
});

const hintText = (words: string, box: Box) => label('lbHint', words, box, 31);

const fields =
  'main lbHint table btn_free_start btn_start btn_close btn_pro video_icon9 item0 item1 item2 item3 item4 item5 tab pr_tag';

const spinButtons: Record<string, ComponentFile> = {
  FreeButton: slabButton(
    shared.greenSlab,
    380,
    116,
    [label('words', captions.freeSpin, [20, 14, 340, 78], 56)],
    {
      transitions: [inviting],
    },
  ),
  VideoButton: slabButton(
    shared.orangeSlab,
    380,
    116,
    [
      component('video_icon9', shared.livelyVideo, [36, 18, 74, 74]),
      label('words', captions.spinAgain, [112, 14, 240, 78], 54),
    ],
    { transitions: [inviting] },
  ),
  OddsButton: slabButton(shared.blueSlab, 88, 88, [label('words', '?', [10, 6, 68, 68], 64)]),
};

const spinPlace: Box = [130, 814, 380, 116];

export const turntablePackage: PackageTable = {
  name: 'Turntable',
  folder: 'res/atlas/fgui',
  pictures: {
    ...wheelPictures,
    title: ribbonTitle(captions.luckyWheel, 84, '#ff9a8a', '#ff4d4d', '#b92c3c'),
    light: { art: slotLight, density: 1 },
    ...Object.fromEntries(
      amounts.flatMap((art, slot) => [
        [`t${slot + 1}`, { art, published: true }],
        [`x${slot + 1}000`, { art: amountText((slot + 1) * 1000), published: true }],
      ]),
    ),
  },
  components: {
    Main: { ...screen, parts: dialog('Wheel', WIDTH, HEIGHT) },
    Wheel: wheel(
      HEIGHT,
      [...progress, hintText('', [210, 740, 364, 56])],
      [
        component('btn_free_start', 'FreeButton', spinPlace, { shows: { tab: [0] } }),
        component('btn_start', 'VideoButton', spinPlace, { shows: { tab: [1] } }),
        component('btn_pro', 'OddsButton', [6, 8]),
      ],
    ),
    Disc: discOf(new Array(6).fill('ItemBox')),
    Rim: rim,
    ...spinButtons,
    ItemBox: {
      kind: 'component',
      width: SLOT[0],
      height: SLOT[1],
      controllers: [{ name: 'item_type', pages: 2 }],
      parts: [
        image('light', 'light', [0, 0, ...SLOT], { visible: false }),
        loader('ivAward', PICTURE),
        loader('ivType', PICTURE, { visible: false }),
        loader('lbAward', AMOUNT),
        loader('ivTypeName', AMOUNT, { shows: { item_type: [1] } }),
      ],
    },
    /** The prize that the player has won, shown above the wheel. */
    Prize: {
      kind: 'component',
      width: 460,
      height: 220,
      parts: [
        image('glow', shared.light, [0, 0, 460, 220]),
        loader('item', [130, 10, 200, 200]),
        digits('amount', 'gold', '+1000', [20, 44, 420, 130], 128),
      ],
    },
    ItemAward: {
      kind: 'component',
      width: 420,
      height: 420,
      controllers: [{ name: 'award_tab', pages: 2 }],
      parts: [
        image('iv_box', 't6', [110, 90, 200, 183]),
        image('iv_title', 'title', [70, 0, 280, 85]),
        component('btn_get', 'FreeButton', [20, 296]),
      ],
    },
  },
  binders: [
    {
      name: 'ItemBox',
      item: 'ItemBox',
      fields: 'light ivAward ivType ivTypeName lbAward item_type',
      plain: true,
    },
    { name: 'TurntableUI', item: 'Main', base: 'FDialog', fields },
    { name: 'ItemAward', item: 'ItemAward', fields: 'iv_box iv_title btn_get award_tab', plain: true },
  ],
};

/** Texts for the chances of the slots. The last slot has the best prize, which comes with every third spin. */
const CHANCES = ['12.5%', '25%', '25%', '25%', '12.5%', captions.everyThird];

const chance = (slot: number): ComponentFile => ({
  kind: 'component',
  width: SLOT[0],
  height: SLOT[1],
  parts: [
    image('prize', `t${slot + 1}`, PICTURE),
    label('chance', CHANCES[slot], [AMOUNT[0] - 10, AMOUNT[1], AMOUNT[2] + 20, AMOUNT[3]], 40),
  ],
});

const hidden = { visible: false };

export const probabilityPackage: PackageTable = {
  name: 'Probability',
  folder: 'res/atlas/fgui',
  pictures: {
    ...wheelPictures,
    title: ribbonTitle(captions.odds, 84, '#8cc8ff', '#3e8ef7', '#1f5fc4'),
    ...Object.fromEntries(amounts.map((art, slot) => [`t${slot + 1}`, art])),
  },
  components: {
    Main: { ...screen, parts: dialog('Wheel', WIDTH, ODDS_HEIGHT, 0.95) },
    Wheel: wheel(
      ODDS_HEIGHT,
      [hintText(captions.everyThirdBest, [60, 740, 520, 56])],
      [
        component('btn_free_start', 'FreeButton', spinPlace, hidden),
        component('btn_start', 'VideoButton', spinPlace, hidden),
        component('btn_pro', 'OddsButton', [6, 8], hidden),
      ],
    ),
    Disc: discOf(CHANCES.map((_, slot) => `Chance${slot}`)),
    Rim: rim,
    ...spinButtons,
    ...Object.fromEntries(CHANCES.map((_, slot) => [`Chance${slot}`, chance(slot)])),
  },
  binders: [{ name: 'ProbabilityUI', item: 'Main', base: 'FDialog', fields }],
};
