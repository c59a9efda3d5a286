import type { ComponentFile } from '../../../ui';
import { filling, slabColors, trough } from '../art/slabs';
import { chest, coinPile, star } from '../art/treasure';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { inviting, toAndFro } from '../parts/movements';
import { dialog, heading, paper } from '../parts/paper';
import { component, digits, image, label, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';

// The game itself never opens these screens. Developers and the app that contains the game open them by path.

const folder = 'res/atlas/fgui';

const [WIDTH, HEIGHT] = [520, 560];
const wide = (slab: string, words: string): ComponentFile =>
  slabButton(slab, 210, 104, [label('words', words, [10, 14, 190, 68], 46)]);
const share = (page: number) => ({ shows: { tab: [page] } });

export const recordHintPackage: PackageTable = {
  name: 'RecordHint',
  folder,
  pictures: { chest, coinPile, star },
  components: {
    Main: { ...screen, parts: dialog('Paper', WIDTH, HEIGHT) },
    Paper: {
      ...paper(
        WIDTH,
        HEIGHT,
        [
          heading(captions.share, WIDTH),
          image('video', shared.video, [150, 86, 220, 220], share(0)),
          image('coins', 'coinPile', [130, 96, 260, 203], share(1)),
          image('star', 'star', [150, 86, 220, 220], share(2)),
          label('words', captions.shareVictory, [40, 318, 440, 60], 36),
          component('btn_share', 'ShareButton', [42, 406]),
          component('btn_next', 'NextButton', [268, 406]),
        ],
        false,
      ),
      controllers: [{ name: 'tab', pages: 3 }],
    },
    ShareButton: wide(shared.orangeSlab, captions.share),
    NextButton: wide(shared.greenSlab, captions.goOn),
  },
  binders: [{ name: 'RecordHintUI', item: 'Main', base: 'FComp', fields: 'main btn_share btn_next tab' }],
};

/** Screen with a chest that opens if the player taps a button fast enough. */
export const quickClickPackage: PackageTable = {
  name: 'QuickClickV',
  folder,
  pictures: {
    chest,
    coinPile,
    trough: { art: trough(), borders: [22, 21, 22, 21] },
    filling: { art: filling(slabColors.orange), borders: [16, 15, 16, 15] },
  },
  components: {
    Main: { ...screen, parts: dialog('Chest', 560, 860) },
    Chest: {
      kind: 'component',
      width: 560,
      height: 860,
      parts: [
        component('ani_light', shared.rays, [-120, -60], { width: 800, height: 800, touchable: false }),
        component('reward', 'Reward', [80, 40], { touchable: false, alpha: 0 }),
        image('picture', 'chest', [130, 170, 300, 300], { pivot: [0.5, 1] }),
        component('progress', 'Progress', [60, 520], { touchable: false }),
        component('btn_click', 'ClickButton', [110, 640]),
        image('guide', shared.hand, [380, 690, 96, 112]),
      ],
      transitions: [
        {
          name: 'ani_guide',
          auto: true,
          steps: toAndFro(['y'], { part: 'guide', from: 0, to: 26, seconds: 0.3 }),
        },
        {
          name: 'ani_open',
          steps: [
            ...toAndFro(['rotation'], { part: 'picture', from: 0, to: 6, seconds: 0.08 }),
            { part: 'reward', value: 'alpha', from: 0, to: 1, start: 0.16, duration: 0.3 },
            { part: 'reward', value: 'y', from: 120, to: 0, start: 0.16, duration: 0.5, ease: 'backOut' },
          ],
        },
      ],
    },
    Reward: {
      kind: 'component',
      width: 400,
      height: 150,
      parts: [
        image('coins', 'coinPile', [20, 10, 150, 117]),
        digits('lab_gold', 'gold', '+200', [170, 20, 230, 100], 92),
      ],
    },
    Progress: {
      kind: 'component',
      as: 'bar',
      width: 440,
      height: 64,
      parts: [image('trough', 'trough', [0, 0, 440, 64]), image('bar', 'filling', [8, 8, 424, 48])],
    },
    ClickButton: slabButton(
      shared.greenSlab,
      340,
      136,
      [label('words', captions.quick, [20, 20, 300, 88], 66)],
      {
        transitions: [inviting],
      },
    ),
  },
  binders: [
    {
      name: 'QuickClickVUI',
      item: 'Main',
      fields: 'progress btn_click guide reward bar lab_gold ani_light ani_open ani_guide',
      plain: true,
    },
  ],
};

const sign = (name: string, parts: ComponentFile['parts']): PackageTable => ({
  name,
  folder,
  pictures: { chest },
  components: { Main: { ...screen, solid: false, parts } },
  binders: [{ name: `${name}UI`, item: 'Main', fields: '', plain: true }],
});

export const hintPackage = sign('Hint', [
  image('field', shared.capsule, [140, 524, 360, 90], { pinY: 'middle' }),
  label('words', captions.drag, [150, 528, 340, 80], 44, { pinY: 'middle' }),
]);

export const videoBoxPackage = sign('VideoBox', [
  component('rays', shared.rays, [120, 369], { width: 400, height: 400, touchable: false, pinY: 'middle' }),
  image('chest', 'chest', [230, 479, 180, 180], { pinY: 'middle' }),
  image('video', shared.video, [350, 590, 80, 80], { pinY: 'middle' }),
]);
