import * as FGUI from '../../fgui';
import { packages, type UIComponent, type UIObject } from '../../ui';

/**
 * Opens a dialog for a button or a screen, unless that has gone while the dialog's files came: it would lie over a run
 * that has begun since, or below the next screen. `failed` is called when they cannot be had. Nobody needs most of the
 * dialogs to go on.
 */
export function openOver<T extends UIComponent>(
  from: UIObject,
  path: string,
  done?: (dialog: T) => void,
  failed = () => {},
): void {
  FGUI.load(path, null, ([packageName, component]) => {
    if (from.disposed || !from.node.visible) return;
    if (packages.find(packageName, component)) FGUI.open<T>(path, null, done);
    else failed();
  });
}
