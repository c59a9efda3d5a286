import { clock } from '../../engine';
import type { Next } from '../frame/step-runner';
import { PlayerCache } from '../save/player-cache';
import { isRestoring } from '../save/second-copy';

const COPYING = 1;

/** Delays the start-up while the save is being restored from its copy in the browser's database or from the cloud. */
export function waitForSave(next: Next): void {
  if (isRestoring() || (PlayerCache.cloudDownload && PlayerCache.cloudState === COPYING)) {
    clock.nextFrame(PlayerCache, () => waitForSave(next));
    return;
  }
  PlayerCache.afterWait();
  next();
}
