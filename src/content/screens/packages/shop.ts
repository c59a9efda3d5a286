import type { ComponentFile } from '../../../ui';
import { check, chosen, pedestal, showroom, skinCard } from '../art/cards';
import { wheelIcon } from '../art/wheel';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { arrival, inviting } from '../parts/movements';
import { component, digits, image, label, loader, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';

const ITEM = 186;
const GAP = 8;
const SHELF = ITEM * 3 + GAP * 2;

/** Pages of a shop item's controller `tab`: how the player can get the item, or that it is owned or in use. */
const tab = { price: 1, video: 2, owned: 3, used: 4, wheel: 6 };
const on = (...pages: (keyof typeof tab)[]) => ({ shows: { tab: pages.map((page) => tab[page]) } });

const FOOT: [x: number, y: number] = [14, 130];
/** Label at the bottom of a shop item. Presses pass through it to the item. */
const tag = (parts: ComponentFile['parts']): ComponentFile => ({
  kind: 'component',
  width: ITEM - FOOT[0] * 2,
  height: 44,
  parts,
});

const shopItem: ComponentFile = {
  kind: 'component',
  as: 'button',
  width: ITEM,
  height: ITEM,
  controllers: [
    { name: 'tab', pages: 7 },
    { name: 'select', pages: 2 },
  ],
  parts: [
    image('card', 'skinCard', [0, 0, ITEM, ITEM]),
    loader('img_icon', [33, 8, 120, 122]),
    component('btn_gold', 'PriceTag', FOOT, { ...on('price'), touchable: false }),
    component('btn_video', 'VideoTag', FOOT, { ...on('video'), touchable: false }),
    component('btn_used', 'OwnedTag', FOOT, { ...on('owned'), touchable: false }),
    component('used', 'UsedTag', FOOT, { ...on('used'), touchable: false }),
    component('wheel', 'WheelTag', FOOT, { ...on('wheel'), touchable: false }),
    image('chosen', 'chosen', [-5, -5, ITEM + 10, ITEM + 10], { shows: { select: [1] } }),
  ],
};

const buy = (slab: string, parts: ComponentFile['parts'] = []) =>
  slabButton(slab, 320, 96, parts, { transitions: [inviting] });

/** Shop. The upper half stays free for the soldier, who is drawn in 3D on top of the screen. */
export const shopPackage: PackageTable = {
  name: 'Shop',
  folder: 'res/atlas/fgui',
  pictures: {
    showroom: { art: showroom, density: 0.5 },
    pedestal: { art: pedestal, density: 1.25 },
    skinCard,
    chosen: { art: chosen, borders: [30, 30, 30, 30] },
    check,
    wheel: wheelIcon,
  },
  components: {
    Main: {
      ...screen,
      controllers: [
        { name: 'btn', pages: 3 },
        { name: 'page', pages: 3 },
      ],
      parts: [
        image('ground', 'showroom', [0, -141, 640, 1420], { pinY: 'middle' }),
        component('rays', shared.rays, [-60, -50], {
          width: 760,
          height: 760,
          touchable: false,
          pinY: 'middle',
        }),
        image('pedestal', 'pedestal', [100, 372, 440, 134], { pinY: 'middle' }),
        component('banner_diamond', 'ui://Icon/BannerDiamond', [14, 60], { pinY: 'camera' }),
        component('btn_close', shared.closeButton, [538, 50], { pinY: 'camera' }),
        component('btn_add_diamond', 'MoreButton', [514, 250], { pinY: 'middle' }),
        component('btn_diamond', 'DiamondButton', [160, 562], { pinY: 'bottom', shows: { btn: [2] } }),
        component('btn_video', 'VideoButton', [160, 562], { pinY: 'bottom', shows: { btn: [1] } }),
        component('ownedSign', 'OwnedSign', [200, 590], { pinY: 'bottom', shows: { btn: [0] } }),
        image('shelf', shared.panel, [0, 666, 640, 510], { pinY: 'bottom' }),
        {
          kind: 'list',
          name: 'list',
          item: 'ShopItem',
          layout: 'pages',
          columns: 3,
          rows: 2,
          gapX: GAP,
          gapY: GAP,
          x: (640 - SHELF) / 2,
          y: 702,
          width: SHELF,
          height: ITEM * 2 + GAP,
          pinY: 'bottom',
          scroll: { axis: 'x', paged: true, pageBy: 'page' },
        },
        {
          kind: 'list',
          name: 'list_cycle',
          item: 'CycleItem',
          layout: 'row',
          gapX: 6,
          centered: true,
          x: 120,
          y: 1090,
          width: 400,
          height: 40,
          pinY: 'bottom',
        },
      ],
      transitions: [
        {
          name: 't0',
          auto: true,
          times: 1,
          steps: [
            ...['shelf', 'list', 'list_cycle'].flatMap((part) => arrival(part, 'y', 280, 0)),
            ...arrival('btn_add_diamond', 'x', 130, 0.1),
            { part: 'ground', value: 'alpha', from: 0, to: 1, duration: 0.15 },
          ],
        },
      ],
    },
    ShopItem: shopItem,
    PriceTag: tag([
      image('diamond', shared.diamond, [18, 2, 40, 40]),
      digits('lb_diamond', 'white', '0', [56, 2, 96, 40], 38),
    ]),
    VideoTag: tag([
      image('video', shared.video, [12, 0, 44, 44]),
      label('words', captions.free, [54, 0, 96, 44], 32),
    ]),
    OwnedTag: tag([label('words', captions.owned, [4, 0, 150, 44], 32)]),
    UsedTag: tag([
      image('check', 'check', [8, 2, 40, 40]),
      label('lb_diam', captions.use, [44, 0, 108, 44], 32, { color: '#b9ff8a' }),
    ]),
    WheelTag: tag([
      image('wheel', 'wheel', [12, 0, 44, 44]),
      label('words', captions.wheel, [54, 0, 96, 44], 32),
    ]),
    CycleItem: {
      kind: 'component',
      as: 'button',
      width: 40,
      height: 40,
      controllers: [{ name: 'select', pages: 2 }],
      parts: [
        {
          kind: 'box',
          name: 'dot',
          x: 9,
          y: 9,
          width: 22,
          height: 22,
          style: { fill: '#b9d6f5', round: true },
          shows: { select: [0] },
        },
        {
          kind: 'box',
          name: 'current',
          x: 5,
          y: 5,
          width: 30,
          height: 30,
          style: { fill: '#ff9d1f', round: true },
          shows: { select: [1] },
        },
      ],
    },
    DiamondButton: buy(shared.greenSlab, [
      image('diamond', shared.diamond, [56, 8, 70, 70]),
      digits('lb_diam', 'white', '0', [126, 10, 160, 66], 62),
    ]),
    VideoButton: buy(shared.orangeSlab, [
      component('video', shared.livelyVideo, [46, 8, 70, 70]),
      label('words', captions.take, [116, 6, 170, 70], 52),
    ]),
    OwnedSign: {
      kind: 'component',
      width: 240,
      height: 64,
      parts: [
        image('field', shared.capsule, [0, 0, 240, 64]),
        image('check', 'check', [24, 6, 52, 52]),
        label('words', captions.use, [76, 4, 144, 56], 38),
      ],
    },
    MoreButton: slabButton(shared.orangeSlab, 112, 128, [
      image('diamond', shared.diamond, [22, -4, 68, 68]),
      image('video', shared.video, [-10, 38, 48, 48]),
      digits('amount', 'white', '+5000', [4, 70, 104, 36], 31),
    ]),
  },
  binders: [
    {
      name: 'ShopUI',
      item: 'Main',
      fields:
        'btn_close list list_cycle btn_diamond btn_add_diamond btn_video lb_diam banner_diamond btn page',
    },
    {
      name: 'ShopItem',
      item: 'ShopItem',
      fields: 'img_icon lb_diamond btn_used btn_gold btn_video lb_diam tab select',
    },
    { name: 'CycleItem', item: 'CycleItem', fields: 'select' },
  ],
};
