import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import { packages, type UIComponent, type UIObject } from '../../ui';
import { restButtons } from './rest-buttons';

/** Milliseconds after which whoever has asked for a dialog may have turned to something else. */
const LATE = 400;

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
  const asked = clock.now;
  // Calls from outside may come while it is hidden.
  const isSeen = from.node.visible;
  FGUI.load(path, null, ([packageName, component]) => {
    if (from.disposed || (isSeen && !from.node.visible)) return;
    if (!packages.find(packageName, component)) {
      failed();
      return;
    }
    const isLate = clock.now - asked > LATE;
    FGUI.open<T>(path, null, (dialog) => {
      const main = dialog.getChild('main');
      if (isLate && main) restButtons(main);
      done?.(dialog);
    });
  });
}
