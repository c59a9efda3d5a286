import type { ComponentFile } from '../../../ui';
import { heroCard, hiddenCard, lock } from '../art/cards';
import { bow, heart, sword } from '../art/icons';
import { paperEdge } from '../art/slabs';
import { ribbonTitle } from '../art/titles';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { appearance, swelling } from '../parts/movements';
import { dialog, heading, paper, videoButton } from '../parts/paper';
import { component, cover, digits, image, label, loader, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';
import { strength } from '../parts/strength';

const folder = 'res/atlas/fgui';

const [CARD_WIDTH, CARD_HEIGHT] = [164, 236];
const GAP = 8;
const WIDTH = 580;
/** Height of the dialog's paper on a screen of the design size. On taller screens, the paper is taller. */
const HEIGHT = 950;
const SHELF = CARD_WIDTH * 3 + GAP * 2;
const LEFT = (WIDTH - SHELF) / 2;
/** Height of the gradient that fades out the list at the lower end of the paper. */
const EDGE = 36;

/** Tab of the handbook. Pages of its controllers: `type` 0 melee, 1 ranged soldiers; `select` 1 for the open tab. */
const typeButton: ComponentFile = slabButton(
  shared.greySlab,
  250,
  84,
  [
    image('chosen', shared.greenSlab, [0, 0, 250, 84], { shows: { select: [1] } }),
    image('sword', 'sword', [22, 6, 62, 62], { shows: { type: [0] } }),
    image('bow', 'bow', [22, 6, 62, 62], { shows: { type: [1] } }),
    label('near', captions.near, [84, 6, 150, 62], 42, { shows: { type: [0] } }),
    label('far', captions.far, [84, 6, 150, 62], 42, { shows: { type: [1] } }),
  ],
  {
    controllers: [
      { name: 'type', pages: 2 },
      { name: 'select', pages: 2 },
    ],
  },
);

const open = { shows: { tab: [1] } };
const locked = { shows: { tab: [0] } };

const cardItem: ComponentFile = {
  kind: 'component',
  as: 'button',
  width: CARD_WIDTH,
  height: CARD_HEIGHT,
  controllers: [{ name: 'tab', pages: 2 }],
  parts: [
    image('locked', 'hiddenCard', [0, 0, CARD_WIDTH, CARD_HEIGHT], locked),
    image('open', 'heroCard', [0, 0, CARD_WIDTH, CARD_HEIGHT], open),
    // Soldiers who aren't unlocked yet appear as silhouettes.
    loader('ic_img', [18, 10, 128, 150], {
      pages: { tab: { 0: { color: '#1c2947', alpha: 0.85 }, 1: { color: '#ffffff', alpha: 1 } } },
    }),
    image('life', 'heart', [20, 160, 32, 32], open),
    image('attack', 'sword', [20, 192, 32, 32], open),
    digits('lb_hp', 'white', '0', [54, 160, 96, 32], 31, open),
    digits('lb_atk', 'white', '0', [54, 192, 96, 32], 31, open),
    image('lock', 'lock', [54, 164, 56, 56], locked),
  ],
};

export const cardPackage: PackageTable = {
  name: 'Card',
  folder,
  pictures: { heroCard, hiddenCard, lock, heart, sword, bow, edge: { art: paperEdge, density: 1 } },
  components: {
    Main: { ...screen, parts: dialog('Paper', WIDTH, HEIGHT).map((part) => ({ ...part, pinY: 'both' })) },
    Paper: paper(WIDTH, HEIGHT, [
      heading(captions.handbook, WIDTH),
      component('btn_type1', 'TypeButton', [LEFT, 70], { select: { type: 0 } }),
      component('btn_type2', 'TypeButton', [LEFT + SHELF - 250, 70], { select: { type: 1 } }),
      {
        kind: 'list',
        name: 'list',
        item: 'CardItem',
        layout: 'grid',
        columns: 3,
        gapX: GAP,
        gapY: GAP,
        foot: EDGE,
        x: LEFT,
        y: 166,
        width: SHELF,
        height: HEIGHT - 166 - 42,
        pinY: 'both',
        scroll: { axis: 'y' },
      },
      image('edge', 'edge', [LEFT, HEIGHT - 40 - EDGE, SHELF, EDGE], { pinY: 'bottom' }),
    ]),
    TypeButton: typeButton,
    CardItem: cardItem,
  },
  binders: [
    {
      name: 'CardUI',
      item: 'Main',
      base: 'FDialog',
      fields: 'main list btn_close btn_type1 btn_type2 select type',
    },
    { name: 'CardItem', item: 'CardItem', fields: 'ic_img lb_hp lb_atk tab' },
  ],
};

/** Screen that offers a super soldier. The soldier is drawn in 3D, on top of the middle of the screen. */
export const newCardPackage: PackageTable = {
  name: 'NewCard',
  folder,
  pictures: { heart, sword, title: ribbonTitle(captions.superSoldier, 84, '#ffe27a', '#ff9d1f', '#c76600') },
  components: {
    Main: {
      ...screen,
      parts: [
        cover(0.9),
        component('rays', shared.rays, [-80, 130], {
          width: 800,
          height: 800,
          touchable: false,
          pinY: 'middle',
        }),
        image('title', 'title', [70, 96, 500, 152], { pinY: 'camera', pivot: [0.5, 0.5] }),
        component('life', 'Life', [100, 830], { pinY: 'bottom', touchable: false }),
        component('attack', 'Attack', [330, 830], { pinY: 'bottom', touchable: false }),
        component('btn_video', 'VideoButton', [140, 934], { pinY: 'bottom' }),
        component('btn_close', shared.closeButton, [536, 24], { pinY: 'camera' }),
      ],
      transitions: [
        {
          name: 't0',
          auto: true,
          times: 1,
          steps: [
            ...appearance(['cover', 'rays', 'life', 'attack', 'btn_video']),
            ...swelling('title', 0.3, 0.45),
          ],
        },
      ],
    },
    Life: strength('heart', 'lb_hp'),
    Attack: strength('sword', 'lb_atk'),
    VideoButton: videoButton(captions.take),
  },
  binders: [{ name: 'NewCardUI', item: 'Main', fields: 'lb_hp lb_atk btn_close btn_video t0' }],
};
