import { keepPicture } from '../../display';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import type { UIComponent } from '../../ui';
import { GoldAnim } from '../screens/gold-anim';
import { ScreenBinders } from '../screens/screen-binders';
import { MODES, type ModeName } from './modes';

/** Covers the change from one mode to another. */
export const TRANSITION = ScreenBinders.Loading.Trans.Path;

/** Frames in which a mode may stand without its cover, which would only flash: it takes ten where its files are near. */
const QUICK_CHANGE = 12;

/** Leaves the open mode and opens the scene of another one, which starts its run at once. */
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

/** Closes the mode's screen, opens it afresh and builds the level again. */
export function replay(screen: UIComponent, name: ModeName): void {
  const mode = MODES[name].open();
  if (!mode) return;
  screen.dispose();
  FGUI.open(MODES[name].screen, mode, mode.gameReset);
}
