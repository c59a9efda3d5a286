import { clock } from '../../engine';
import type { UIObject } from '../../ui';

/** Milliseconds in which a thumb on its way has not seen yet what has come under it. */
const UNSEEN = 500;

/** What comes or changes without having been asked for takes no touches for a moment. A later rest outlasts an earlier one. */
export function restButtons(...buttons: UIObject[]): void {
  for (const button of buttons) {
    button.touchable = false;
    clock.clear(button, wake);
    // Slow phones show it late.
    clock.whenDrawn(button, () => clock.once(UNSEEN, button, wake));
  }
}

function wake(this: UIObject): void {
  this.touchable = true;
}
