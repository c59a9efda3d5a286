import { clock } from '../../engine';
import { flags, switches } from '../settings/layer-state';

/** Whether enough time has passed since the game's start and since the last full-screen advert (at `last`, in ms). */
export function interstitialDue(last: number): boolean {
  const now = clock.wallClock();
  return (
    now - flags().go_game_time >= switches().fist_screen_time && now - last >= switches().interval_screen_time
  );
}

/**
 * Whether the channel may show a full-screen advert now. If so, stores the time, for the minimum interval until the
 * next one. With `force`, always returns true and stores nothing.
 */
export function passInterstitialGate(channel: { interstitial_time: number }, force = false): boolean {
  if (force) return true;
  if (!interstitialDue(channel.interstitial_time)) return false;
  channel.interstitial_time = clock.wallClock();
  return true;
}
