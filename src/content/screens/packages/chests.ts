import type { ComponentFile } from '../../../ui';
import { key, spentKey } from '../art/cards';
import { ribbonTitle } from '../art/titles';
import { chest, coinPile } from '../art/treasure';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { inviting, toAndFro } from '../parts/movements';
import { dialog } from '../parts/paper';
import { component, digits, image, label, loader, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';

const [WIDTH, HEIGHT] = [620, 916];
const BOX = 172;
const GAP = 14;
const LEFT = (WIDTH - BOX * 3 - GAP * 2) / 2;
const TOP = 222;

/** Pages of a chest's controller `tab`: 0 opened, 1 needs a key, 2 needs a video. */
const box = {
  opened: { shows: { tab: [0] } },
  closed: { shows: { tab: [1, 2] } },
  video: { shows: { tab: [2] } },
};

const itemBox: ComponentFile = {
  kind: 'component',
  width: BOX,
  height: BOX,
  pivot: [0.5, 0.5],
  controllers: [{ name: 'tab', pages: 3, page: 1 }],
  parts: [
    image('closedFace', shared.blueSlab, [0, 0, BOX, BOX], box.closed),
    image('openFace', shared.orangeSlab, [0, 0, BOX, BOX], box.opened),
    image('chest', 'chest', [18, 8, 136, 136], { ...box.closed, pivot: [0.5, 0.8] }),
    image('video', shared.video, [100, 96, 62, 62], box.video),
    loader('img_icon', [26, 12, 120, 94], box.opened),
    digits('lab_value', 'white', '', [10, 104, BOX - 20, 52], 50, box.opened),
  ],
  transitions: [
    {
      name: 'ani_box',
      steps: toAndFro(['rotation'], { part: 'chest', from: 0, to: 9, seconds: 0.08 }),
    },
  ],
};

const keys: ComponentFile = {
  kind: 'component',
  width: 264,
  height: 84,
  controllers: [{ name: 'tab', pages: 4, page: 3 }],
  parts: [
    image('field', shared.capsule, [0, 0, 264, 84]),
    ...[0, 1, 2].flatMap((place) => {
      const at: [number, number, number, number] = [22 + place * 76, 7, 70, 70];
      const pages = [0, 1, 2, 3];
      return [
        image(`spent${place}`, 'spentKey', at, { shows: { tab: pages.filter((left) => left <= place) } }),
        image(`key${place}`, 'key', at, { shows: { tab: pages.filter((left) => left > place) } }),
      ];
    }),
  ],
};

export const openChestPackage: PackageTable = {
  name: 'OpenChest',
  folder: 'res/atlas/fgui',
  pictures: {
    chest,
    key,
    spentKey,
    gold: { art: coinPile, published: true },
    title: ribbonTitle(captions.openChests, 88, '#d9b3ff', '#9b62f5', '#6836bd'),
  },
  components: {
    Main: { ...screen, parts: dialog('Chests', WIDTH, HEIGHT) },
    Chests: {
      kind: 'component',
      width: WIDTH,
      height: HEIGHT,
      controllers: [{ name: 'tab', pages: 3 }],
      parts: [
        component('rays', shared.rays, [-140, 40], {
          width: 900,
          height: 900,
          touchable: false,
          pivot: [0.5, 0.5],
        }),
        image('title', 'title', [80, 0, 460, 140]),
        component('banner_key', 'BannerKey', [(WIDTH - 264) / 2, 130], { touchable: false }),
        ...Array.from({ length: 9 }, (_, at) =>
          component(`item${at}`, 'ItemBox', [
            LEFT + (at % 3) * (BOX + GAP),
            TOP + Math.floor(at / 3) * (BOX + GAP),
          ]),
        ),
        component('btn_yes', 'KeysButton', [54, 792], { shows: { tab: [1] } }),
        component('btn_no', 'LeaveButton', [360, 792], {
          pages: { tab: { 0: { x: 190 }, 1: { x: 360 }, 2: { x: 190 } } },
        }),
      ],
      transitions: [
        {
          name: 'ani_light',
          auto: true,
          steps: toAndFro(['scaleX', 'scaleY'], { part: 'rays', from: 1, to: 1.12, seconds: 1.6 }),
        },
      ],
    },
    ItemBox: itemBox,
    BannerKey: keys,
    KeysButton: slabButton(
      shared.orangeSlab,
      290,
      116,
      [
        component('video_icon3', shared.livelyVideo, [26, 18, 74, 74]),
        image('key', 'key', [112, 16, 74, 74]),
        label('words', '+3', [186, 14, 84, 76], 58),
      ],
      { transitions: [inviting] },
    ),
    LeaveButton: slabButton(shared.greenSlab, 240, 116, [
      label('words', captions.goOn, [14, 14, 212, 78], 56),
    ]),
  },
  binders: [
    {
      name: 'OpenChestUI',
      item: 'Main',
      base: 'FDialog',
      fields:
        'main btn_yes btn_no video_icon3 banner_key item0 item1 item2 item3 item4 item5 item6 item7 item8 tab ani_light',
    },
    { name: 'ItemBox', item: 'ItemBox', fields: 'img_icon lab_value tab ani_box' },
    { name: 'BannerKey', item: 'BannerKey', fields: 'tab' },
  ],
};
