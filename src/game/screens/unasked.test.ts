import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import type { UIComponent } from '../../ui';
import { CacheData } from '../data/cache-data';
import { MyDramaTemp } from '../data/my-drama-temp';
import { HomeUI } from '../modes/home/screens/home-ui';
import { UnlockUI } from '../modes/home/screens/unlock-ui';
import { UpGradeUI } from '../modes/home/screens/up-grade-ui';
import { ResultFailUI } from '../modes/result/result-fail-ui';
import { ResultWinUI } from '../modes/result/result-win-ui';
import { TryUI } from '../modes/tower/screens/try-ui';
import { SwitchM0 } from '../settings/switch-m0';
import { MyS3D } from '../shared/my-s3d';
import { OpenChestUI } from './chest/open-chest-ui';
import { restButtons } from './rest-buttons';
import { openScreen, play, prepareScreens, startShell, tap } from './testing/screen-stage';
import { TurntableUI } from './wheel/turntable-ui';

beforeAll(prepareScreens);
beforeEach(() => {
  startShell(true);
  MyS3D.g = null;
  W.ICache.setGold(1000);
  CacheData.set('free_turn', 1);
});
afterEach(() => {
  FGUI.closeAll();
  Object.assign(SwitchM0, { is_up_video: 0 });
});

const board = () => {
  const screen = openScreen<HomeUI>(HomeUI);
  screen.showMerge();
  return screen;
};
const result = (type: typeof ResultWinUI | typeof ResultFailUI) => () => {
  const screen = openScreen<ResultWinUI>(type);
  screen.init();
  return screen;
};
const chests = () => openScreen<OpenChestUI>(OpenChestUI);

/** Ways in which buttons appear without the player having asked for them. */
const comings: [string, () => UIComponent, buttons: string[]][] = [
  ['the board', board, ['merge_panel', 'btn_start2', 'btn_add_jin', 'btn_videoadd', 'videoMergeBanner']],
  [
    'a price that has turned into a video',
    () => {
      const screen = board();
      play(1000);
      Object.assign(SwitchM0, { is_up_video: 1 });
      W.ICache.setGold(0);
      screen.refreshGold();
      return screen;
    },
    ['btn_add_jin', 'btn_add_yuan'],
  ],
  ['the upgrade offer', () => openScreen(UpGradeUI), ['btn_close', 'btn_video']],
  ['a won level', result(ResultWinUI), ['btn_get', 'btn_double']],
  ['a lost level', result(ResultFailUI), ['btn_get', 'btn_double']],
  ['the chests', chests, ['item0', 'item8', 'btn_no']],
  [
    'the video for more keys',
    () => {
      const screen = chests();
      play(1000);
      for (const at of [0, 1, 2] as const) tap(screen[`item${at}`]);
      return screen;
    },
    ['btn_yes', 'btn_no'],
  ],
  [
    'the video for a further spin',
    () => {
      const wheel = openScreen<TurntableUI>(TurntableUI);
      play(400);
      tap(wheel.btn_free_start);
      while (!wheel.btn_start.visible) play(16);
      return wheel;
    },
    ['btn_start'],
  ],
  [
    'a new soldier',
    () => {
      const screen = openScreen<UnlockUI>(UnlockUI);
      screen.initData(MyDramaTemp.role_temp_list[3]);
      // This screen shows the new soldier only after the animation of the merge.
      play(400);
      return screen;
    },
    ['btn_agree'],
  ],
  [
    'a skin to try',
    () => {
      const offer = openScreen<TryUI>(TryUI);
      offer.initData(W.ItemBox.item_lib[3]);
      return offer;
    },
    ['btn_close', 'btn_video'],
  ],
];

test.each(
  comings.flatMap(([name, bring, buttons]) => buttons.map((button) => [name, button, bring] as const)),
)('%s: a tap that has begun before doesn’t press %s', (_, name, bring) => {
  const screen = bring();
  const button = (screen as unknown as Record<string, UIComponent>)[name];
  const pressed = vi.fn();
  button.offAll('click');
  button.on('click', null, pressed);
  const heard = [50, 50, 50, 150].map((pause) => {
    play(pause);
    tap(button, 150);
    return pressed.mock.calls.length;
  });
  // The third tap ends when the button is already enabled again, but began before.
  expect(heard).toEqual([0, 0, 0, 1]);
});

test('disabling buttons again starts the full time again', () => {
  const { btn_start2: button } = board();
  play(600);
  const ends = [0, 300, 520].map((later) => {
    restButtons(button);
    play(later);
    restButtons(button);
    let rest = 0;
    for (; !button.touchable; rest += 16) play(16);
    return rest;
  });
  expect(new Set(ends).size).toBe(1);
});

test('on slow phones, buttons stay disabled until some time after they are drawn', () => {
  const { btn_start2: button } = board();
  const { wallClock } = clock;
  clock.wallClock = () => wallClock() + 800;
  play(400);
  expect(button.touchable).toBe(false);
  play(200);
  expect(button.touchable).toBe(true);
});
