import { heart, sword } from '../art/icons';
import { newSoldierTitle, promotion } from '../art/titles';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { arrival, growth } from '../parts/movements';
import { dialog, heading, paper, videoButton } from '../parts/paper';
import { component, image, label, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';
import { soldierStage } from '../parts/soldier-stage';
import { strength } from '../parts/strength';

const folder = 'res/atlas/fgui';

/** Delay in seconds before the screen covers the merge board, so that the merge effect can be seen. */
const RING = 0.35;

/** Screen for a newly unlocked soldier. The soldier is drawn in 3D between the title and the numbers. */
export const unlockPackage: PackageTable = {
  name: 'Unlock',
  folder,
  pictures: { heart, sword, title: newSoldierTitle },
  components: {
    Main: {
      ...screen,
      parts: [
        ...soldierStage,
        image('title', 'title', [40, 52, 560, 270], { pinY: 'camera' }),
        component('life', 'Life', [100, 838], { pinY: 'bottom', touchable: false }),
        component('attack', 'Attack', [330, 838], { pinY: 'bottom', touchable: false }),
        component('btn_agree', 'AgreeButton', [150, 944], { pinY: 'bottom' }),
      ],
      transitions: [
        {
          name: 't0',
          auto: true,
          times: 1,
          steps: [
            { part: 'cover', value: 'alpha', from: 0, to: 1, start: RING, duration: 0.2 },
            { part: 'rays', value: 'alpha', from: 0, to: 1, start: RING + 0.1, duration: 0.3 },
            ...arrival('title', 'y', -340, RING + 0.1),
            ...arrival('life', 'x', -300, RING + 0.25),
            ...arrival('attack', 'x', 300, RING + 0.25),
            ...arrival('btn_agree', 'y', 240, RING + 0.4),
          ],
        },
      ],
    },
    Life: strength('heart', 'lb_hp'),
    Attack: strength('sword', 'lb_atk'),
    AgreeButton: slabButton(shared.greenSlab, 340, 128, [
      label('title', captions.great, [20, 20, 300, 80], 58),
    ]),
  },
  binders: [{ name: 'UnlockUI', item: 'Main', base: 'FComp', fields: 'lb_hp lb_atk btn_agree t0' }],
};

export const upGradePackage: PackageTable = {
  name: 'UpGrade',
  folder,
  pictures: { promotion },
  components: {
    Main: { ...screen, parts: dialog('Paper', 540, 560), transitions: [growth] },
    Paper: paper(540, 560, [
      heading(captions.upgrade, 540),
      image('picture', 'promotion', [50, 100, 441, 231]),
      component('btn_video', 'VideoButton', [90, 384]),
    ]),
    VideoButton: videoButton(captions.free),
  },
  binders: [{ name: 'UpGradeUI', item: 'Main', fields: 'main btn_close btn_video t0' }],
};
