import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import { root, type UIComponent, type UIObject } from '../../ui';
import { openOver } from '../screens/open-over';
import { ScreenBinders } from '../screens/screen-binders';
import { AddGoldUI } from '../screens/small/add-gold-ui';
import { fetchAhead } from './mode-content';
import { switchMode } from './mode-switch';
import { MODES, type ModeName } from './modes';

// Functions that the screens of all modes share. They have no common base class, since each extends a generated class.

type ButtonRow = readonly [button: UIObject, action: () => void];

/** Milliseconds before a result screen that couldn't be loaded is requested again. */
const NEXT_TRY = 2000;

interface ResultScreen extends UIComponent {
  init(): void;
}

export function bindButtons(rows: readonly ButtonRow[]): void {
  for (const [button, action] of rows) FGUI.onClick(button, null, action);
}

/**
 * Buttons on the screens of all modes, with their actions. One of them gives currency for a video: gold if `type` is 0,
 * diamonds if it is 1.
 */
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

/** Switches to another mode, where play starts at once. Does nothing if that mode is already open. */
export function openMode(screen: UIComponent, mode: ModeName): void {
  if (!MODES[mode].open()) switchMode(screen, MODES[mode].scene);
}

/** Loads the next level's 3D layout in advance. `levels` is the mode's level table, `grade` the next level's number. */
export function fetchNext(levels: readonly { rid: number }[], grade: number): void {
  const next = levels[grade];
  if (next) fetchAhead([next.rid]);
}

/**
 * Opens a result screen, trying again until it can be loaded. `from` is the mode's screen, which stays open until then;
 * null if it is closed already.
 */
export function openResult(result: string, from: UIComponent | null = null): void {
  const take = (opened: ResultScreen) => {
    // The mode's screen was closed while the result screen was loading: the player has restarted the level.
    if (from?.disposed) opened.dispose();
    else {
      // Closes all other screens, even dialogs: a dialog would stay open behind the next level's screen.
      for (const screen of [...root.children]) if (screen !== opened) screen.dispose();
      opened.init();
    }
  };
  const askAgain = () => clock.once(NEXT_TRY, from ?? openResult, () => openResult(result, from));
  FGUI.open(result, null, take, false, askAgain);
}
