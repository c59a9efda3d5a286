import { heart, sword } from '../art/icons';
import { newSoldierTitle, promotion } from '../art/titles';
import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { component, cover, image, inviting, label, screen, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';

const folder = 'res/atlas/fgui';

/** The new soldier himself stands between title and numbers, drawn in 3D above everything. */
export const unlockPackage: PackageTable = {
  name: 'Unlock',
  folder,
  pictures: { heart, sword, title: newSoldierTitle },
  components: {
    Main: {
      ...screen,
      parts: [
        cover(0.9),
        component('rays', shared.rays, [0, 230], { touchable: false, pinY: 'middle' }),
        image('title', 'title', [40, 52, 560, 270]),
        component('life', 'Life', [100, 838], { pinY: 'bottom', touchable: false }),
        component('strength', 'Strength', [330, 838], { pinY: 'bottom', touchable: false }),
        component('btn_agree', 'AgreeButton', [150, 944], { pinY: 'bottom' }),
      ],
    },
    Life: {
      kind: 'component',
      width: 210,
      height: 72,
      parts: [
        image('field', shared.capsule, [0, 4, 210, 64]),
        image('picture', 'heart', [12, 2, 68, 68]),
        label('lb_hp', '0', [80, 6, 116, 58], 44),
      ],
    },
    Strength: {
      kind: 'component',
      width: 210,
      height: 72,
      parts: [
        image('field', shared.capsule, [0, 4, 210, 64]),
        image('picture', 'sword', [10, 2, 68, 68]),
        label('lb_atk', '0', [80, 6, 116, 58], 44),
      ],
    },
    AgreeButton: slabButton(shared.greenSlab, 340, 128, [
      label('title', captions.great, [20, 20, 300, 80], 58),
    ]),
  },
  binders: [{ name: 'UnlockUI', item: 'Main', base: 'FComp', fields: 'lb_hp lb_atk btn_agree' }],
};

export const upGradePackage: PackageTable = {
  name: 'UpGrade',
  folder,
  pictures: { promotion },
  components: {
    Main: {
      ...screen,
      parts: [cover(), component('main', 'Paper', [50, 270], { pivot: [0.5, 0.5], pinY: 'middle' })],
    },
    Paper: {
      kind: 'component',
      width: 540,
      height: 560,
      parts: [
        image('paper', shared.panel, [0, 0, 540, 560]),
        image('ribbon', shared.orangeSlab, [90, -40, 360, 100]),
        label('title', captions.upgrade, [100, -32, 340, 78], 52),
        image('picture', 'promotion', [50, 100, 441, 231]),
        component('btn_video', 'VideoButton', [90, 378]),
        component('btn_close', shared.closeButton, [478, -36]),
      ],
    },
    VideoButton: slabButton(
      shared.orangeSlab,
      360,
      124,
      [image('video', shared.video, [50, 20, 78, 78]), label('title', captions.free, [128, 20, 190, 78], 56)],
      { transitions: [inviting] },
    ),
  },
  binders: [{ name: 'UpGradeUI', item: 'Main', fields: 'main btn_close btn_video' }],
};
