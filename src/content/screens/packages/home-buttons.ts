import type { ComponentFile, PartFile } from '../../../ui';
import { captions } from '../captions';
import { scale, swingingPicture, toAndFro } from '../parts/movements';
import { component, digits, image, label, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';
import { sideButton } from './mode-parts';

/** Button that sells a soldier: for gold on page 0 of its controller, for a video on page 1. */
function soldierButton(picture: string, weapon: string, price: string, controller: string): ComponentFile {
  const forGold = { shows: { [controller]: [0] } };
  const forVideo = { shows: { [controller]: [1] } };
  const parts: PartFile[] = [
    image('soldier', picture, [28, -24, 118, 129]),
    image('weapon', weapon, [108, 40, 68, 68]),
    image('coin', shared.coin, [22, 108, 42, 42], forGold),
    digits(price, 'white', '100', [64, 106, 96, 46], 36, forGold),
    image('video', shared.video, [24, 106, 46, 46], forVideo),
    label('free', captions.free, [70, 106, 90, 46], 30, forVideo),
  ];
  return slabButton(shared.greenSlab, 180, 164, parts, {
    controllers: [{ name: controller, pages: 2 }],
    otherFace: image('videoFace', shared.orangeSlab, [0, 0, 180, 164], forVideo),
  });
}

export const homeButtons: Record<string, ComponentFile> = {
  BtnAnim1: swingingPicture(shared.play, 64, ['x'], { from: 0, to: 8, seconds: 0.3, rest: 0.8 }),
  BtnAnim2: swingingPicture('swords', 64, scale, { from: 1, to: 1.12, seconds: 0.16, rest: 1.4 }),
  BtnAnim3: swingingPicture('merge', 64, scale, { from: 1, to: 1.1, seconds: 0.3, rest: 1.2 }),
  AttackButton: slabButton(shared.redSlab, 228, 152, [
    component('picture', 'BtnAnim2', [58, -22, 112, 112]),
    label('title', captions.attack, [14, 78, 200, 60], 46),
  ]),
  NearButton: soldierButton('near', 'sword', 'lab_near_price', 'near_tag'),
  FarButton: soldierButton('far', 'bow', 'lab_far_price', 'far_tag'),
  FreeSoldierButton: slabButton(shared.orangeSlab, 110, 110, [
    image('soldier', 'near', [16, 2, 80, 87]),
    component('plus', shared.livelyPlus, [68, -10, 52, 52]),
    image('video', shared.video, [-8, 68, 52, 52]),
  ]),
  VideoMergeBanner: slabButton(
    shared.orangeSlab,
    110,
    110,
    [
      component('merge', 'BtnAnim3', [17, 6, 76, 76]),
      image('sp', shared.video, [-8, 68, 52, 52], { shows: { hc: [0] } }),
      label('lb_time', '03:00', [5, 68, 100, 36], 28, { shows: { hc: [1] } }),
    ],
    {
      controllers: [{ name: 'hc', pages: 2 }],
      otherFace: image('plan', shared.greenSlab, [0, 0, 110, 110], {
        fill: { method: 'up', amount: 1 },
        shows: { hc: [1] },
      }),
    },
  ),
  HandbookButton: sideButton('book', captions.handbook),
  /** Gift on a parachute that flies above the merge board. */
  VideoBox: {
    kind: 'component',
    as: 'button',
    width: 104,
    height: 130,
    parts: [
      image('present', 'airDrop', [0, 0, 104, 130], { pivot: [0.5, 0] }),
      image('video', shared.video, [62, 86, 52, 52]),
    ],
    transitions: [
      {
        name: 't0',
        auto: true,
        steps: toAndFro(['rotation'], { part: 'present', from: -5, to: 5, seconds: 0.9 }),
      },
    ],
  },
};
