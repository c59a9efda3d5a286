import * as Ad from '../../ads';
import type { UIComponent } from '../../ui';

/** `closing` is true as soon as the screen is closed, even while its closing animation still plays. */
type Screen = UIComponent & { readonly closing?: boolean };

/** Screens whose video is loading or playing. */
const waiting = new WeakSet<Screen>();

/** True while the screen's video is loading or playing. */
export const awaitsVideo = (screen: Screen): boolean => waiting.has(screen);

/**
 * Plays a rewarded video for a screen, unless one is already loading or playing, then calls `watched`. If `isOpen` is
 * false, the player has closed the screen meanwhile: pay the reward, but leave the screen alone.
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
