import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import { root, type UIComponent, type UIObject } from '../../ui';
import { openOver } from '../screens/open-over';
import { ScreenBinders } from '../screens/screen-binders';
import { AddGoldUI } from '../screens/small/add-gold-ui';
import { fetchAhead } from './mode-content';
import { switchMode } from './mode-switch';
import { MODES, type ModeName } from './modes';

// What the screens of all modes have in common: functions, since each screen has a generated class of its own.

type ButtonRow = readonly [button: UIObject, action: () => void];

/** Milliseconds until a result screen that could not be had is asked for again. */
const NEXT_TRY = 2000;

interface ResultScreen extends UIComponent {
  init(): void;
}

export function bindButtons(rows: readonly ButtonRow[]): void {
  for (const [button, action] of rows) FGUI.onClick(button, null, action);
}

/** Settings, the prize wheel, playing the level again, and more gold (type 0) or diamonds (type 1) for a video. */
export function commonButtons(
  screen: UIComponent & {
    btn_setting: UIObject;
    btn_turn: UIObject;
    btn_return: UIObject;
    onBtnRecScene(): void;
  },
  banner: UIObject & { btn_add_gold: UIObject },
  type: number,
): ButtonRow[] {
  return [
    [screen.btn_setting, () => openOver(screen.btn_setting, ScreenBinders.Setting.SettingUI.Path)],
    [screen.btn_turn, () => openOver(screen.btn_turn, ScreenBinders.Turntable.TurntableUI.Path)],
    [screen.btn_return, () => screen.onBtnRecScene()],
    [banner.btn_add_gold, () => openOver<AddGoldUI>(banner, AddGoldUI.Path, (offer) => offer.initData(type))],
  ];
}

/** Goes to another mode, which starts its run at once. */
export function openMode(screen: UIComponent, mode: ModeName): void {
  if (!MODES[mode].open()) switchMode(screen, MODES[mode].scene);
}

/** The level to come is fetched while the result shows, or it would be missing for a moment. */
export function fetchNext(levels: readonly { rid: number }[], grade: number): void {
  const next = levels[grade];
  if (next) fetchAhead([next.rid]);
}

/** Asks for a result screen until it opens. It takes the place of the mode's, which stays as long. */
export function openResult(result: string, from: UIComponent | null = null): void {
  const take = (opened: ResultScreen) => {
    // The player has begun the level anew meanwhile.
    if (from?.disposed) opened.dispose();
    else {
      // An offer that lies over the level would lie below the next one.
      for (const screen of [...root.children]) if (screen !== opened) screen.dispose();
      opened.init();
    }
  };
  const askAgain = () => clock.once(NEXT_TRY, from ?? openResult, () => openResult(result, from));
  FGUI.open(result, null, take, false, askAgain);
}
