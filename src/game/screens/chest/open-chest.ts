import * as Ad from '../../../ads';
import * as FGUI from '../../../fgui';
import { OpenChestUI } from './open-chest-ui';

/** Opens the chest screen. A level's result waits for "close_chest", which fires at once if the screen can't load. */
export function openChest(): void {
  FGUI.open(OpenChestUI.Path, null, null, false, () => Ad.Event.dispatcher.fire(Ad.Event.close_chest));
}
