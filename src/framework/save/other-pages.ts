import { page } from '../../engine';
import { PlayerCache } from './player-cache';

/**
 * Handles a game that is open in several browser tabs. Each tab always saves the whole progress, so a tab with old data
 * would overwrite newer progress. Once another tab has saved, this tab therefore stops saving, and reloads when the
 * player returns to it.
 */
export function giveWayToOtherPages(): void {
  const hear = ({ key }: StorageEvent) => {
    // Ignores changes of other storage keys. If this tab hasn't read the save yet, it can't have old data.
    if (key !== PlayerCache.storageKey() || !PlayerCache.total_type) return;
    removeEventListener('storage', hear);
    PlayerCache.stopSaving();
    const reload = () => location.reload();
    page.once('show', null, reload);
    // A tab that is visible already, in a second window, gets no `show` event: the player's next touch reloads it.
    addEventListener('pointerdown', reload, { once: true, capture: true });
  };
  addEventListener('storage', hear);
}
