import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import { packages, type UIComponent, type UIObject } from '../../ui';
import { restButtons } from './rest-buttons';

/** If a dialog takes longer to appear (in ms), it ignores touches for a moment, as the player may be busy by then. */
const LATE = 400;

/**
 * Opens a dialog for a button or a screen (`from`), unless `from` is closed or hidden while the dialog's files are
 * loading: the dialog would cover the next screen or level. `failed` is called if loading fails.
 */
export function openOver<T extends UIComponent>(
  from: UIObject,
  path: string,
  done?: (dialog: T) => void,
  failed = () => {},
): void {
  const asked = clock.wallClock();
  // A button that is hidden from the start doesn't stop the dialog: code outside the game may open dialogs that way.
  const isSeen = from.node.visible;
  FGUI.load(path, null, ([packageName, component]) => {
    if (from.disposed || (isSeen && !from.node.visible)) return;
    if (!packages.find(packageName, component)) {
      failed();
      return;
    }
    FGUI.open<T>(path, null, (dialog) => {
      const main = dialog.getChild('main');
      const parts = main ? [main] : dialog.children.filter(({ touchable }) => touchable);
      const restIfLate = () => {
        if (clock.wallClock() - asked > LATE) restButtons(...parts);
      };
      restIfLate();
      // Slow phones also take long to create and draw the dialog.
      clock.whenDrawn(dialog, restIfLate);
      done?.(dialog);
    });
  });
}
