import { clock } from '../../engine';
import type { UIObject } from '../../ui';

/** Milliseconds for which a button stays disabled: the player may not have noticed it yet. */
const UNSEEN = 500;

/**
 * Disables buttons for a moment after an unexpected change, so that they aren't pressed by accident. Another call
 * starts the time again.
 */
export function restButtons(...buttons: UIObject[]): void {
  for (const button of buttons) {
    button.touchable = false;
    clock.clear(button, wake);
    // The time starts only when the button has been drawn, which may be late on a slow phone.
    clock.whenDrawn(button, () => clock.once(UNSEEN, button, wake));
  }
}

function wake(this: UIObject): void {
  this.touchable = true;
}
