import type { ComponentFile } from '../../../ui';
import { INK } from '../art/drawing';
import { captions } from '../captions';
import { inviting, swingingPicture } from '../parts/movements';
import { component, image, label, slabButton } from '../parts/parts';
import { shared } from '../parts/shared';

/** Button to another mode or screen, with an icon above its name. */
export const sideButton = (picture: string, words: string): ComponentFile =>
  slabButton(shared.blueSlab, 104, 108, [
    image('picture', picture, [20, 4, 64, 64]),
    label('words', words, [4, 62, 96, 36], 28),
  ]);

/** Components that the screens of all modes use. */
export const modeParts: Record<string, ComponentFile> = {
  PlayPicture: swingingPicture('play', 64, ['x'], { from: 0, to: 8, seconds: 0.3, rest: 0.8 }),
  StartButton: slabButton(
    shared.greenSlab,
    340,
    136,
    [
      component('picture', 'PlayPicture', [36, 24, 84, 84]),
      label('title', captions.start, [112, 22, 200, 84], 64),
    ],
    { transitions: [{ ...inviting, name: 'start_scale' }] },
  ),
  SettingButton: slabButton(shared.blueSlab, 88, 88, [image('picture', 'gear', [12, 8, 64, 64])]),
  ReturnButton: slabButton(shared.blueSlab, 88, 88, [image('picture', 'again', [14, 10, 60, 60])]),
  HomeButton: sideButton('house', captions.home),
  WarButton: sideButton('gate', captions.war),
  TowerButton: sideButton('tower', captions.tower),
  WheelButton: sideButton('wheel', captions.wheel),
  LevelSign: {
    kind: 'component',
    width: 150,
    height: 84,
    parts: [
      image('face', shared.blueSlab, [0, 0, 150, 84]),
      label('words', captions.level, [10, 5, 130, 34], 26, { color: INK, line: 0 }),
      label('lb_grade', '1', [10, 32, 130, 44], 42),
    ],
  },
};
