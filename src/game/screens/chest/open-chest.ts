import * as Ad from '../../../ads';
import * as FGUI from '../../../fgui';
import { OpenChestUI } from './open-chest-ui';

/** Shows the chests before a result, which waits for "close_chest": without the screen's file it comes at once. */
export function openChest(): void {
  FGUI.open(OpenChestUI.Path, null, null, false, () => Ad.Event.dispatcher.fire(Ad.Event.close_chest));
}
