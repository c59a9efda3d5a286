import { beforeAll, beforeEach, expect, test } from 'vitest';
import { pointers } from '../../../display';
import { pointerAt } from '../../../display/testing/pointer-at';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import {
  middleOf,
  openScreen,
  play,
  prepareScreens,
  startShell,
  tap,
  WATCHED,
} from '../../screens/testing/screen-stage';
import { FRAME } from '../../testing/game-time';
import { ResultFailUI } from './result-fail-ui';

beforeAll(prepareScreens);
beforeEach(FGUI.closeAll);

/** Degrees that the arrow moves per frame. */
const STEP = (100 / 300) * FRAME;

const thumb = pointerAt(0, 0);
const palm = pointerAt(5, 5, 2);
type Video = ReturnType<typeof startShell>[number];

/** What happens to the thumb that presses the video button, and how many degrees the arrow then moves in one frame. */
const ends: [string, (video: () => Video) => void, goes: number][] = [
  ['stays down', () => {}, 0],
  ['stays down while the palm touches and lifts', () => [pointers.down(palm), pointers.up(palm)], 0],
  ['lifts', () => pointers.up(thumb), 0],
  [
    'lifts, and the video is closed too early',
    (video) => {
      pointers.up(thumb);
      play(3000);
      video()({ value: '' });
    },
    STEP,
  ],
  [
    'slides off',
    () => {
      const aside = pointerAt(320, 20);
      pointers.move(aside);
      play(100);
      pointers.up(aside);
    },
    STEP,
  ],
  ['is cancelled by the system', () => pointers.up(thumb, true), STEP],
];

test.each(ends)(
  'a thumb on the button stops the arrow, which continues without a jump: the thumb %s',
  (_, act, goes) => {
    const videos = startShell(true);
    const screen = openScreen<ResultFailUI>(ResultFailUI);
    screen.total_gold = 10;
    screen.init();
    play(700);
    const seen = () => [screen.arrow.rotation, screen.double, screen.lb_video_gold.text];
    const before = seen();
    const { x, y } = middleOf(screen.btn_double);
    Object.assign(thumb, pointerAt(x, y));
    pointers.down(thumb);
    play(250);
    expect(seen()).toEqual(before);
    act(() => videos[0]);
    // The arrow is released in the first frame and moves in the second.
    play(2 * FRAME);
    expect(Math.abs(screen.arrow.rotation - (before[0] as number))).toBeCloseTo(goes);
    pointers.up(thumb, true);
  },
);

test('the video pays the amount that the button showed at touch-down', () => {
  const videos = startShell(true);
  const screen = openScreen<ResultFailUI>(ResultFailUI);
  screen.init();
  const gold = W.ICache.getGold();
  play(700);
  const shown = screen.lb_video_gold.text;
  tap(screen.btn_double, 200);
  play(3000);
  expect(screen.lb_video_gold.text).toBe(shown);
  videos[0](WATCHED);
  expect([`+${W.ICache.getGold() - gold}`, screen.disposed]).toEqual([shown, true]);
});
