import { type Drawing, disc, drawing, fade, INK, place } from '../screens/art/drawing';
import * as icons from '../screens/art/icons';
import { rays } from '../screens/art/light';
import { slab, slabColors } from '../screens/art/slabs';
import { diamond, star } from '../screens/art/treasure';

/** An atlas picture. If transparent borders were trimmed, `whole` is the full size and the picture's offset in it. */
interface Frame {
  size: readonly [width: number, height: number];
  whole?: { size: readonly [number, number]; at: readonly [number, number] };
  art: Drawing;
}

export interface AtlasRow {
  /** Path of the atlas file in `folder`, without the extension. It prefixes the picture names, e.g. "home/sz.png". */
  name: string;
  /** Folder of the atlas file; "res/atlas/" by default. */
  folder?: string;
  frames: Record<string, Frame>;
}

type Size = readonly [number, number];
const board = (color: keyof typeof slabColors, size: Size): Frame => ({
  size,
  art: slab(slabColors[color], size[0], size[1], Math.min(28, size[0] / 3, size[1] / 3)),
});
const shown = (art: Drawing, size: Size): Frame => ({ size, art });

/** The two parts of a joystick: `ring` stays in place, `knob` moves. */
const ring = drawing(
  423,
  422,
  disc(211, 211, 200, '#ffffff30', `stroke="${INK}" stroke-opacity="0.5" stroke-width="12"`),
);
const knob = drawing(
  136,
  136,
  disc(68, 68, 62, fade('#ffffff', '#c9dcf5'), `stroke="${INK}" stroke-opacity="0.5" stroke-width="8"`),
);

const skin = (color: keyof typeof slabColors, size: Size, at: Size): Frame => ({
  ...board(color, size),
  whole: { size: [420, 388], at },
});

const button = (icon: Drawing, color: keyof typeof slabColors, size: Size): Frame => {
  const { art } = board(color, size);
  const scale = (size[1] * 0.6) / icon.height;
  const middle = place(icon, (size[0] - icon.width * scale) / 2, size[1] * 0.16, scale);
  return { size, art: drawing(size[0], size[1], art.body, middle) };
};

/** Pictures for 2D screens that don't use the UI kit. This game shows only one of them, `loading/diamond_1.png`. */
export const ATLASES: readonly AtlasRow[] = [
  {
    name: '_w',
    folder: 'loading/',
    frames: {
      'di_splash_0.png': shown(star, [64, 64]),
      'di_splash_1.png': shown(rays, [128, 128]),
      'di_splash_bg.png': board('blue', [64, 64]),
    },
  },
  {
    name: 'img/joystick',
    frames: {
      'rocker_bg.png': { ...shown(ring, [423, 422]), whole: { size: [425, 425], at: [0, 2] } },
      'rocker_dot.png': shown(knob, [136, 136]),
    },
  },
  {
    name: 'home',
    frames: {
      'k10.png': board('blue', [165, 66]),
      'sz.png': shown(icons.gear, [51, 51]),
      'topBarBlue.png': board('blue', [54, 55]),
      'topBarGreen.png': board('green', [60, 60]),
      'zuomian3.png': board('grey', [79, 24]),
    },
  },
  { name: 'loading', frames: { 'diamond_1.png': shown(diamond, [55, 51]) } },
  {
    name: 'img/shop_0/ui',
    frames: { 'bt_bg3.png': board('green', [269, 113]), 'close_1.png': shown(icons.close, [45, 46]) },
  },
  {
    name: 'img/shop_0/ui_skin',
    frames: {
      'Character_Afro_Icon.png': skin('blue', [297, 325], [62, 63]),
      'Heel_Boat_Icon.png': skin('orange', [253, 320], [90, 39]),
      'Special_AngelCrown_Icon.png': skin('purple', [316, 213], [51, 86]),
    },
  },
  {
    name: 'img/turnable_0/ui',
    frames: {
      'close_icon.png': shown(icons.close, [48, 48]),
      'dik.png': board('blue', [346, 119]),
      'fh-icon.png': shown(icons.again, [23, 37]),
      'kk.png': board('purple', [452, 462]),
      'mc.png': board('grey', [80, 80]),
      'text1.png': board('grey', [48, 25]),
      'text2.png': board('grey', [48, 25]),
      'text3.png': board('grey', [48, 25]),
      'text4.png': board('grey', [48, 26]),
      'turn_bg_3.png': board('blue', [322, 95]),
      'turn_btn.png': board('green', [255, 93]),
      'turn_btn_text.png': board('grey', [132, 31]),
      'turn_light.png': { ...shown(rays, [252, 261]), whole: { size: [254, 263], at: [1, 1] } },
      'turn_needle.png': shown(icons.arrowUp, [153, 195]),
      'video.png': shown(icons.video, [34, 27]),
      'zs1.png': shown(diamond, [58, 50]),
      'zs2.png': shown(diamond, [77, 53]),
      'zs3.png': shown(diamond, [76, 60]),
    },
  },
  {
    name: 'SdkUI/style1',
    frames: {
      '光效1.png': shown(rays, [383, 383]),
      '关闭.png': shown(icons.close, [78, 78]),
      '加载条.png': board('green', [18, 26]),
      '加载背景.png': board('grey', [24, 32]),
      '宝石.png': button(diamond, 'blue', [193, 75]),
      '宝箱底部.png': board('orange', [249, 219]),
      '宝箱顶部.png': board('orange', [236, 128]),
      '弹窗背景.png': board('blue', [93, 131]),
      '按钮.png': board('green', [255, 106]),
      '星光3_.png': shown(star, [53, 53]),
      '星光4_.png': shown(star, [39, 38]),
      '星光5.png': shown(star, [179, 154]),
      '更多游戏弹窗背景.png': board('blue', [378, 176]),
      '更多游戏游戏截图背景.png': board('grey', [48, 58]),
      '横板弹窗.png': board('blue', [219, 407]),
      '狂点打开宝箱.png': board('orange', [279, 49]),
      '继续游戏.png': button(icons.play, 'green', [255, 106]),
      '锁头.png': board('grey', [77, 98]),
      '马上打开.png': button(icons.plus, 'orange', [255, 106]),
    },
  },
];
