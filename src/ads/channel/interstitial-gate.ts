import { clock } from '../../engine';
import { flags, switches } from '../settings/layer-state';

/** Whether another full-screen advert may come: some time after the start, and after `last`, the time of the last. */
export function interstitialDue(last: number): boolean {
  const now = clock.wallClock();
  return (
    now - flags().go_game_time >= switches().fist_screen_time && now - last >= switches().interval_screen_time
  );
}

/** Lets a channel's advert through and notes when. A forced one always passes and leaves the interval alone. */
export function passInterstitialGate(channel: { interstitial_time: number }, force = false): boolean {
  if (force) return true;
  if (!interstitialDue(channel.interstitial_time)) return false;
  channel.interstitial_time = clock.wallClock();
  return true;
}
