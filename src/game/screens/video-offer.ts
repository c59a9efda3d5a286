import * as Ad from '../../ads';
import type { UIComponent } from '../../ui';

/** `closing` tells that it has been closed, though it may still be on its way out. */
type Screen = UIComponent & { readonly closing?: boolean };

/** Screens whose video is on its way. */
const waiting = new WeakSet<Screen>();

/** Its video is on its way. */
export const awaitsVideo = (screen: Screen): boolean => waiting.has(screen);

/**
 * Plays the rewarded video of a screen. A second press meanwhile does nothing. The player may leave before the
 * answer comes: `watched` then hears that the screen is gone, and shall only pay.
 */
export function offerVideo(screen: Screen, watched: (isOpen: boolean) => void): void {
  if (waiting.has(screen)) return;
  waiting.add(screen);
  Ad.showVideoAd(
    () => {
      waiting.delete(screen);
      watched(!screen.disposed && !screen.closing);
    },
    () => waiting.delete(screen),
  );
}
