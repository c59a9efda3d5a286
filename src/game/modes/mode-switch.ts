import { keepPicture } from '../../display';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import type { UIComponent } from '../../ui';
import { GoldAnim } from '../screens/gold-anim';
import { ScreenBinders } from '../screens/screen-binders';
import { MODES, type ModeName } from './modes';

/** Screen that covers the change from one mode to another. */
export const TRANSITION = ScreenBinders.Loading.Trans.Path;

/**
 * Frames for which the canvas keeps showing the old mode. If the files are cached, the change takes only ten frames,
 * and the transition screen would just flash.
 */
const QUICK_CHANGE = 12;

/** Closes the open mode and its screen, and opens another mode, where play starts at once. */
export function switchMode(screen: UIComponent, sceneName: string): void {
  keepPicture(QUICK_CHANGE);
  screen.dispose();
  GoldAnim.endAll();
  for (const { open } of Object.values(MODES)) open()?.recScene();
  coverAndOpen(sceneName);
}

export function coverAndOpen(sceneName: string): void {
  const go = () => W.S2D.oS(sceneName, { clo: true, dtw: 1 });
  FGUI.open(TRANSITION, null, go, false, go);
}

/** Restarts the level of the mode `name` and opens a new screen for it. Does nothing if that mode isn't open. */
export function replay(screen: UIComponent, name: ModeName): void {
  const mode = MODES[name].open();
  if (!mode) return;
  screen.dispose();
  FGUI.open(MODES[name].screen, mode, mode.gameReset);
}
