import * as Ad from '../../../ads';
import * as FGUI from '../../../fgui';
import { packages } from '../../../ui';
import { OpenChestUI } from './open-chest-ui';

/** Shows the chests before a result, which waits for "close_chest": without the screen's file it comes at once. */
export function openChest(): void {
  const { Path } = OpenChestUI;
  FGUI.load(Path, null, ([packageName, component]) => {
    if (packages.find(packageName, component)) FGUI.open(Path);
    else Ad.Event.dispatcher.fire(Ad.Event.close_chest);
  });
}
