import type { ComponentFile } from '../../../ui';
import { PORTRAITS, paintPortrait } from '../../soldiers/portraits';
import { dial, dialArrow } from '../art/dial';
import type { Painting } from '../art/drawing';
import * as icons from '../art/icons';
import { rays, softLight } from '../art/light';
import { capsule, PANEL_BORDERS, panel, SLAB_BORDERS, type SlabColors, slab, slabColors } from '../art/slabs';
import { chest, coin, diamond } from '../art/treasure';
import { wheelIcon } from '../art/wheel';
import { decoration, type PackageTable } from '../packing/package-table';
import { movingPicture, scale, swingingPicture } from '../parts/movements';
import { component, digits, image, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';
import { modeParts } from './mode-parts';

const stretched = (colors: SlabColors) => ({ art: slab(colors), borders: SLAB_BORDERS });

const portraitOf = (name: string): Painting => ({
  width: 160,
  height: 200,
  paint: (width, height) => paintPortrait(name, width, height),
});

/** The player's gold or diamonds, with an icon on the left. The plus button on the right offers more. */
function banner(picture: string, text: string, height: number): ComponentFile {
  const middle = height / 2;
  return {
    kind: 'component',
    width: 190,
    height,
    parts: [
      image('capsule', 'k14', [22, middle - 26, 140, 52]),
      image('picture', picture, [0, middle - 31, 62, 62]),
      digits(text, 'white', '0', [60, middle - 24, 72, 48], 34),
      // The plus button is large enough for a thumb, whatever the height of the banner.
      component('btn_add_gold', 'PlusButton', [108, middle - 44]),
    ],
  };
}

/** Portraits of all soldiers, named as in the soldier table. */
const rolePictures = Object.fromEntries(
  PORTRAITS.map((name) => [name, { art: portraitOf(name), density: 1.25, published: true }]),
);

export const iconPackage: PackageTable = {
  name: 'Icon',
  folder: 'res/atlas/fgui_main',
  pictures: {
    liw_11: { art: coin, published: true },
    liw_13: { art: diamond, published: true },
    liw_14: { art: chest, published: true },
    sl_7: { art: icons.video, published: true },
    k14: { art: capsule(), borders: [26, 26, 26, 26], published: true },
    k16: { art: panel(), borders: PANEL_BORDERS, published: true },
    mc: { art: softLight, published: true },
    green: stretched(slabColors.green),
    orange: stretched(slabColors.orange),
    red: stretched(slabColors.red),
    blue: stretched(slabColors.blue),
    grey: stretched(slabColors.grey),
    plus: icons.plus,
    gear: icons.gear,
    again: icons.again,
    play: icons.play,
    house: icons.house,
    gate: icons.gate,
    tower: icons.tower,
    hand: icons.hand,
    close: icons.close,
    wheel: wheelIcon,
  },
  components: {
    PlusButton: {
      kind: 'component',
      as: 'button',
      width: 88,
      height: 88,
      parts: [image('face', 'green', [30, 16, 54, 56]), image('picture', 'plus', [34, 18, 46, 46])],
    },
    ...modeParts,
    CloseButton: slabButton(shared.redSlab, 88, 88, [image('picture', 'close', [14, 10, 60, 60])]),
    BannerGold: banner('liw_11', 'lb_gold', 88),
    BannerDiamond: banner('liw_13', 'lb_diam', 56),
    BtnAnim: swingingPicture('mc', 160, scale, { from: 0.9, to: 1.25, seconds: 0.6 }),
    BtnAnim1: swingingPicture('sl_7', 64, ['rotation'], { from: 0, to: -12, seconds: 0.18, rest: 1.6 }),
    BtnAnim2: swingingPicture('plus', 64, scale, { from: 1, to: 1.2, seconds: 0.3, rest: 1.2 }),
    BtnAnim3: swingingPicture('liw_11', 64, ['scaleX'], { from: 1, to: 0.1, seconds: 0.25, rest: 2 }),
    BgAnim: movingPicture('rays', 640, [
      { part: 'picture', value: 'rotation', from: 0, to: 360, duration: 24, ease: 'linear' },
    ]),
  },
  binders: [
    { name: 'BannerGold', item: 'BannerGold', fields: 'lb_gold btn_add_gold' },
    { name: 'BannerDiamond', item: 'BannerDiamond', fields: 'lb_diam btn_add_gold' },
    ...['BtnAnim', 'BtnAnim1', 'BtnAnim2', 'BtnAnim3', 'BgAnim'].map(decoration),
  ],
};

/** More pictures for the package Icon. Only screens that are loaded later need them. */
export const laterIcons: PackageTable = {
  name: 'Icon',
  folder: 'res/atlas/fgui',
  pictures: { rays: { art: rays, density: 0.75 }, dial, dialArrow, ...rolePictures },
  components: {},
};
