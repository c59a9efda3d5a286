import { clock } from '../../engine';
import type { UIComponent, UIObject } from '../../ui';

/** Milliseconds in which a thumb on its way has not seen yet what has come under it. */
const UNSEEN = 500;

/** What comes or changes without having been asked for takes no touches for a moment. */
export function restButtons(screen: UIComponent, ...buttons: UIObject[]): void {
  const touchable = (on: boolean) => {
    for (const button of buttons) button.touchable = on;
  };
  touchable(false);
  clock.once(UNSEEN, screen, () => touchable(true));
}
