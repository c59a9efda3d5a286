import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { root, type UIComponent } from '../../../ui';
import { CacheData } from '../../data/cache-data';
import { OpenChestUI } from '../../screens/chest/open-chest-ui';
import { openScreen, play, prepareScreens, startShell, tap } from '../../screens/testing/screen-stage';
import { Global } from '../../settings/global';
import { SwitchM0 } from '../../settings/switch-m0';
import { MyS3D } from '../../shared/my-s3d';
import { restartApp, startNewPlayer } from '../../testing/new-player';
import { HomeUI } from '../home/screens/home-ui';
import { replay } from '../mode-switch';
import { MODES, type ModeName, modeNames } from '../modes';
import { FSMTowerRoleWin } from '../tower/roles/hero-states';
import { TowerHomeUI } from '../tower/screens/tower-home-ui';
import { FSMWarRoleWin } from '../war/roles/hero-states';
import { WarHomeUI } from '../war/screens/war-home-ui';
import { ResultWinUI } from './result-win-ui';
import { payWin } from './won-level';

type LevelScreen = UIComponent & { openWinUI(): void };

const SCREENS = { home: HomeUI, war: WarHomeUI, tower: TowerHomeUI };
const CONTROLLERS = { home: 'g', war: 'game', tower: 'tower' } as const;
/** Reward for winning the third level, by mode. */
const REWARDS = { home: 302, war: 170, tower: 170 };

beforeAll(() => {
  prepareScreens();
  // Loads no resources, since these tests build no level.
  vi.spyOn(W.LM, 'C').mockImplementation(() => {});
});
beforeEach(() => {
  FGUI.closeAll();
  startShell(false);
  // Pays a win that the previous test has left unpaid.
  payWin();
  startNewPlayer();
  W.ICache.setGold(0);
  W.ICache.setDiamond(0);
  Object.assign(SwitchM0, { open_box_grade: 100 });
  MyS3D.g = MyS3D.game = MyS3D.tower = null;
});

const gameReset = vi.fn(payWin);

/** Opens a mode's screen for a player who has reached the third level. */
function open(mode: ModeName): LevelScreen {
  CacheData.set(MODES[mode].level, 3);
  MyS3D[CONTROLLERS[mode]] = { gameReset } as never;
  return openScreen<LevelScreen>(SCREENS[mode]);
}

const record = (mode: ModeName) => [
  CacheData.get(MODES[mode].level),
  mode === 'tower' ? W.ICache.getDiamond() : W.ICache.getGold(),
];

const moments: Record<string, (screen: LevelScreen, mode: ModeName) => void> = {
  'after the fanfare': () => {},
  'while the result shows': () => {
    play(2500);
    expect(ResultWinUI.instance?.total_gold).toBeGreaterThan(0);
  },
  'after the plain reward': () => {
    play(2500);
    tap(ResultWinUI.instance!.btn_get);
  },
  'after a second call': (screen) => {
    play(2500);
    screen.openWinUI();
  },
  'after playing on without the result': (screen, mode) => {
    replay(screen, mode);
  },
};

test.each(Object.keys(moments).flatMap((moment) => modeNames.map((mode) => [moment, mode] as const)))(
  'a won level pays once when the app ends %s: %s',
  (moment, mode) => {
    const screen = open(mode);
    screen.openWinUI();
    moments[moment](screen, mode);
    restartApp();
    expect(record(mode)).toEqual([4, REWARDS[mode]]);
    restartApp();
    expect(record(mode)).toEqual([4, REWARDS[mode]]);
  },
);

test.each([
  ['war', FSMWarRoleWin.instance],
  ['tower', FSMTowerRoleWin.instance],
] as const)('a level counts as won, only once, as soon as the fanfare begins: %s', (mode, fanfare) => {
  const screen = open(mode);
  Object.assign(MyS3D[CONTROLLERS[mode]]!, { playWinEffect: () => {}, showVrturCamera: () => {} });
  fanfare.Enter({ playAnim: () => {} } as never);
  expect(record(mode)).toEqual([4, 0]);
  screen.openWinUI();
  play(2500);
  restartApp();
  expect(record(mode)).toEqual([4, REWARDS[mode]]);
});

test('the gold of the chests is paid in addition to the reward', () => {
  Object.assign(SwitchM0, { open_box_grade: 1, open_box_grade_level: 1 });
  Global.game_num = 2;
  open('war').openWinUI();
  play(600);
  const chests = root.children[0] as OpenChestUI;
  expect(chests).toBeInstanceOf(OpenChestUI);
  tap(chests.item0);
  const gold = W.ICache.getGold();
  expect(gold).toBeGreaterThan(0);
  restartApp();
  expect(record('war')).toEqual([4, 170 + gold]);
});
