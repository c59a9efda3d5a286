import * as FGUI from '../../../../fgui';
import { WarHomeUI } from './war-home-ui';

/** Who runs the screen of the War mode. */
export function bindWarScreens(): void {
  FGUI.bind([WarHomeUI.Path, WarHomeUI]);
}
