import { clock } from '../../engine';
import type { Next } from '../frame/step-runner';
import { PlayerCache } from '../save/player-cache';
import { isRestoring } from '../save/second-copy';

const COPYING = 1;

/** Goes on once no copy of the player's save is on its way any more. */
export function waitForSave(next: Next): void {
  if (isRestoring() || (PlayerCache.cloudDownload && PlayerCache.cloudState === COPYING)) {
    clock.nextFrame(PlayerCache, () => waitForSave(next));
    return;
  }
  PlayerCache.afterWait();
  next();
}
