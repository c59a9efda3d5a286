import type { ComponentFile, PartFile } from '../../../ui';
import type { Drawing } from '../art/drawing';
import { failTitle, winTitle } from '../art/titles';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { appearance, inviting, swelling } from '../parts/movements';
import { component, cover, digits, image, label, screen, slabButton, whole } from '../parts/parts';
import { shared } from '../parts/shared';

/** Icon and amount of a reward: gold on page 0 of the controller, diamonds on page 1. */
const amount = (
  name: string,
  controller: string,
  [x, y, width, size]: [x: number, y: number, width: number, height: number],
): PartFile[] => [
  component('gold', shared.livelyCoin, [x, y, size, size], { shows: { [controller]: [0] } }),
  image('diamond', shared.diamond, [x, y, size, size], { shows: { [controller]: [1] } }),
  digits(name, 'white', '+100', [x + size, y, width - size, size], size * 0.95),
];

const components = (proud: boolean): Record<string, ComponentFile> => ({
  Main: {
    ...screen,
    parts: [
      cover(proud ? 0.7 : 0.8),
      ...(proud ? [component('rays', shared.rays, [0, -120], { pinY: 'camera', touchable: false })] : []),
      { kind: 'component', name: 'main', item: 'Result', ...whole },
    ],
    transitions: [
      {
        name: 'fade',
        auto: true,
        times: 1,
        steps: appearance(['cover', ...(proud ? ['rays'] : []), 'main']),
      },
    ],
  },
  Result: {
    ...screen,
    solid: false,
    parts: [
      image('tag', 'title', [40, 52, 560, 270], { pivot: [0.5, 0.5], pinY: 'camera' }),
      image('dial', shared.dial, [90, 372, 460, 290], { pinY: 'middle' }),
      // At 0 degrees, the arrow points up. The game's code swings it across the whole dial.
      image('arrow', shared.dialArrow, [320, 598, 72, 190], {
        pivot: [0.5, 154 / 190],
        anchored: true,
        rotation: -100,
        pinY: 'middle',
      }),
      component('btn_double', 'VideoButton', [110, 694], { pinY: 'middle' }),
      component('btn_get', 'PlainButton', [170, 966], { pinY: 'bottom' }),
      component('btn_desk', 'PlainButton', [0, 0], { visible: false }),
    ],
    transitions: [
      {
        name: 't0',
        auto: true,
        times: 1,
        steps: swelling('tag', 0.3, 0.45),
      },
    ],
  },
  VideoButton: slabButton(
    shared.orangeSlab,
    420,
    136,
    [
      component('video', shared.livelyVideo, [34, 22, 84, 84]),
      ...amount('lb_video_gold', 'btd', [132, 28, 268, 70]),
    ],
    { controllers: [{ name: 'btd', pages: 2 }], transitions: [inviting] },
  ),
  PlainButton: slabButton(
    shared.blueSlab,
    300,
    104,
    [label('words', captions.take, [20, 14, 110, 68], 40), ...amount('lb_gold', 'btg', [132, 22, 152, 48])],
    { controllers: [{ name: 'btg', pages: 2 }] },
  ),
});

const resultPackage = (name: string, title: Drawing, proud: boolean): PackageTable => ({
  name,
  folder: 'res/atlas/fgui',
  pictures: { title },
  components: components(proud),
  binders: [
    {
      name: `${name}UI`,
      item: 'Main',
      base: 'FComp',
      fields: `main arrow btn_double btn_get btn_desk lb_video_gold lb_gold${proud ? ' tag' : ''} btd btg t0`,
    },
  ],
});

export const resultWinPackage = resultPackage('ResultWin', winTitle, true);
export const resultFailPackage = resultPackage('ResultFail', failTitle, false);
