import * as FGUI from '../../../../fgui';
import { WarHomeUI } from './war-home-ui';

/** Links the class of the War mode's screen to its layout. */
export function bindWarScreens(): void {
  FGUI.bind([WarHomeUI.Path, WarHomeUI]);
}
