import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { packages, root } from '../../ui';
import { NewCardUI } from '../modes/home/screens/cards/new-card-ui';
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

/** Holds back the files that `act` requests until the returned function is called. */
function holdFiles(act: () => void): () => void {
  let arrive = () => {};
  const load = vi.spyOn(packages, 'load').mockImplementation((_directories, done) => {
    arrive = done;
  });
  act();
  load.mockRestore();
  return arrive;
}

test.each([
  ['the odds: the wheel', () => openScreen<TurntableUI>(TurntableUI).btn_pro, FGUI.closeAll],
  ['the terms: the settings', () => openScreen<SettingUI>(SettingUI).btn_privacy, FGUI.closeAll],
  ['the wheel: the start page', () => start().btn_turn, () => HomeUI.instance!.onBtnStart()],
  ['the handbook: the start page', () => start().btn_handbook, () => HomeUI.instance!.onBtnStart()],
  ['more gold: the start page', () => start().banner_gold.btn_add_gold, () => HomeUI.instance!.onBtnStart()],
])('a dialog doesn’t open if its button has disappeared while it was loading; %s', (_, open, leave) => {
  const button = open();
  play(500);
  const arrive = holdFiles(() => {
    tap(button);
    leave();
  });
  const before = [...root.children];
  arrive();
  expect(root.children).toEqual(before);
});

test('code from outside can open the offer of a soldier while its button is hidden', () => {
  const dock = vi.spyOn(W.Tag, 'F').mockReturnValue({} as never);
  start().onBtnNewCard();
  dock.mockRestore();
  expect(root.children[1]).toBeInstanceOf(NewCardUI);
});

test.each([
  ['the wheel', (home: HomeUI) => tap(home.btn_turn)],
  ['the offer of a soldier, whose buttons have no common parent', (home: HomeUI) => home.onBtnNewCard()],
])(
  'a dialog that opens late ignores touches for half a second, and blocks the screen below; %s',
  (_, ask) => {
    const dock = vi.spyOn(W.Tag, 'F').mockReturnValue({} as never);
    const home = start();
    play(500);
    const arrive = holdFiles(() => ask(home));
    dock.mockRestore();
    play(1000);
    arrive();
    play(200);
    const { btn_close } = root.children.at(-1) as TurntableUI | NewCardUI;
    const pressed = vi.fn();
    home.btn_start.on('click', null, pressed);
    btn_close.offAll('click');
    btn_close.on('click', null, pressed);
    tap(btn_close);
    tap(home.btn_start);
    expect(pressed).not.toHaveBeenCalled();
    play(500);
    tap(btn_close);
    expect(pressed).toHaveBeenCalledOnce();
  },
);
