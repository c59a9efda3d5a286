import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import * as FGUI from '../../fgui';
import { packages, root } from '../../ui';
import { HomeUI } from '../modes/home/screens/home-ui';
import { SettingUI } from './small/setting-ui';
import { openScreen, play, prepareScreens, startShell, tap } from './testing/screen-stage';
import { TurntableUI } from './wheel/turntable-ui';

beforeAll(prepareScreens);
beforeEach(() => {
  FGUI.closeAll();
  startShell(false);
});

const start = () => {
  const home = openScreen<HomeUI>(HomeUI);
  home.showReady();
  return home;
};

test.each([
  ['the odds: the wheel', () => openScreen<TurntableUI>(TurntableUI).btn_pro, FGUI.closeAll],
  ['the terms: the settings', () => openScreen<SettingUI>(SettingUI).btn_privacy, FGUI.closeAll],
  ['the wheel: the start page', () => start().btn_turn, () => HomeUI.instance!.onBtnStart()],
  ['the handbook: the start page', () => start().btn_handbook, () => HomeUI.instance!.onBtnStart()],
  ['more gold: the start page', () => start().banner_gold.btn_add_gold, () => HomeUI.instance!.onBtnStart()],
])('a dialog stays away when what it was asked for on has gone while it came; %s', (_, open, leave) => {
  const button = open();
  play(500);
  let arrive: (() => void) | undefined;
  const load = vi.spyOn(packages, 'load').mockImplementation((_directories, done) => {
    arrive = done;
  });
  tap(button);
  leave();
  load.mockRestore();
  const before = [...root.children];
  arrive!();
  expect(root.children).toEqual(before);
});
