import { CH } from '../../../fgui';
import type { ComponentFile, PartFile } from '../../../ui';
import { INK } from '../art/drawing';
import * as icons from '../art/icons';
import { warmLight } from '../art/light';
import { field, paperEdge, toggle } from '../art/slabs';
import { coinPile, diamondPile } from '../art/treasure';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { dialog, heading, paper, videoButton } from '../parts/paper';
import { component, digits, image, label, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';
import { terms } from '../terms';

const folder = 'res/atlas/fgui';

/** Row of the settings dialog with a switch. Its controller shows the switch turned off (page 0) or on (page 1). */
const switchLine = (picture: string, words: string): ComponentFile => ({
  kind: 'component',
  as: 'button',
  width: 420,
  height: 104,
  controllers: [{ name: 'tab', pages: 2 }],
  parts: [
    image('field', 'field', [0, 0, 420, 104]),
    image('picture', picture, [22, 18, 68, 68]),
    label('words', words, [96, 20, 140, 60], 42, { color: INK, line: 0 }),
    image('off', 'off', [264, 12, 136, 76], { shows: { tab: [0] } }),
    image('on', 'on', [264, 12, 136, 76], { shows: { tab: [1] } }),
  ],
});

const wideButton = (slab: string, width: number, parts: PartFile[]) => slabButton(slab, width, 112, parts);

export const settingPackage: PackageTable = {
  name: 'Setting',
  folder,
  pictures: {
    sound: icons.sound,
    shake: icons.shake,
    shield: icons.shield,
    field: { art: field(), borders: [26, 26, 26, 30] },
    on: toggle(true),
    off: toggle(false),
  },
  components: {
    Main: { ...screen, controllers: [{ name: 'ch', pages: [...CH] }], parts: dialog('Paper', 520, 520) },
    Paper: paper(520, 520, [
      heading(captions.settings, 520),
      component('btn_voice', 'SoundSwitch', [50, 84]),
      component('btn_shake', 'ShakeSwitch', [50, 206]),
      component('btn_privacy', 'PrivacyButton', [50, 342]),
    ]),
    SoundSwitch: switchLine('sound', captions.sound),
    ShakeSwitch: switchLine('shake', captions.shake),
    PrivacyButton: wideButton(shared.blueSlab, 420, [
      image('picture', 'shield', [44, 18, 64, 64]),
      label('words', captions.privacy, [108, 18, 260, 68], 40),
    ]),
  },
  binders: [
    {
      name: 'SettingUI',
      item: 'Main',
      base: 'FDialog',
      fields: 'main btn_voice btn_shake btn_privacy btn_close ch tab',
    },
  ],
};

export const privacyPackage: PackageTable = {
  name: 'Privacy',
  folder,
  pictures: { mc: { art: paperEdge, published: true } },
  components: {
    Main: { ...screen, parts: dialog('Paper', 580, 760) },
    Paper: paper(
      580,
      760,
      [
        { ...heading(captions.privacy, 580), name: 'tab' },
        component('terms', 'Terms', [44, 66]),
        image('edge', 'mc', [44, 532, 492, 48]),
        component('btn_refuse', 'RefuseButton', [44, 594]),
        component('btn_agree', 'AgreeButton', [278, 594]),
      ],
      false,
    ),
    Terms: {
      kind: 'component',
      width: 492,
      height: 510,
      scroll: { axis: 'y' },
      parts: [
        {
          kind: 'text',
          name: 'lab_text',
          text: terms,
          width: 492,
          touchable: false,
          look: { font: 'Game', size: 25, color: '#3a4a6b', wrap: true, leading: 6 },
        },
      ],
    },
    RefuseButton: wideButton(shared.greySlab, 214, [label('words', captions.refuse, [10, 18, 194, 68], 42)]),
    AgreeButton: wideButton(shared.greenSlab, 258, [label('words', captions.agree, [10, 18, 238, 68], 48)]),
  },
  binders: [
    {
      name: 'PrivacyUI',
      item: 'Main',
      base: 'FComp',
      fields: 'main lab_text btn_refuse btn_agree tab',
    },
  ],
};

const forGold = { shows: { tag: [0] } };
const forDiamonds = { shows: { tag: [1] } };

export const addGoldPackage: PackageTable = {
  name: 'AddGold',
  folder,
  pictures: { coins: coinPile, diamonds: diamondPile, ground: { art: warmLight, density: 1 } },
  components: {
    Main: { ...screen, parts: dialog('Paper', 520, 600) },
    Paper: {
      ...paper(520, 600, [
        heading(captions.moreGold, 520, forGold),
        heading(captions.moreDiamonds, 520, forDiamonds),
        image('ground', 'ground', [100, 76, 320, 240]),
        image('coins', 'coins', [130, 94, 260, 203], forGold),
        image('diamonds', 'diamonds', [130, 94, 260, 203], forDiamonds),
        digits('lb_gold', 'gold', '5000', [60, 306, 400, 100], 92, forGold),
        label('lb_diamond', '500', [60, 304, 400, 100], 80, { ...forDiamonds, color: '#7fe8ff' }),
        component('btn_video', 'VideoButton', [80, 422]),
      ]),
      controllers: [{ name: 'tag', pages: 2 }],
    },
    VideoButton: videoButton(captions.take, 'video_icon2'),
  },
  binders: [
    {
      name: 'AddGoldUI',
      item: 'Main',
      base: 'FDialog',
      fields: 'main lb_gold lb_diamond btn_close btn_video video_icon2 tag t0',
    },
  ],
};

export const giftStationPackage: PackageTable = {
  name: 'GiftStation',
  folder,
  components: {
    Main: { ...screen, parts: dialog('Paper', 460, 420) },
    Paper: paper(
      460,
      420,
      [heading(captions.gift, 460), image('chest', shared.chest, [115, 90, 230, 230])],
      false,
    ),
  },
  binders: [{ name: 'GiftStationUI', item: 'Main', base: 'FDialog', fields: '', plain: true }],
};
