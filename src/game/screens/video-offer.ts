import * as Ad from '../../ads';
import type { FComp } from './f-comp';

/** Screens whose video is on its way. */
const waiting = new WeakSet<FComp>();

/**
 * Plays the rewarded video of a screen. A second press meanwhile does nothing. The player may leave before the
 * answer comes: `watched` then hears that the screen is gone, and shall only pay.
 */
export function offerVideo(screen: FComp, watched: (isOpen: boolean) => void): void {
  if (waiting.has(screen)) return;
  waiting.add(screen);
  Ad.showVideoAd(
    () => {
      waiting.delete(screen);
      watched(!screen.closing);
    },
    () => waiting.delete(screen),
  );
}
