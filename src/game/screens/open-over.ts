import * as FGUI from '../../fgui';
import { packages, type UIComponent } from '../../ui';

/**
 * Opens a dialog from another screen, unless that has gone while the dialog's files came: it would lie below the next.
 * `failed` is called when they cannot be had. Nobody needs most of the dialogs to go on.
 */
export function openOver<T extends UIComponent>(
  screen: UIComponent,
  path: string,
  done?: (dialog: T) => void,
  failed = () => {},
): void {
  FGUI.load(path, null, ([packageName, component]) => {
    if (screen.disposed) return;
    if (packages.find(packageName, component)) FGUI.open<T>(path, null, done);
    else failed();
  });
}
