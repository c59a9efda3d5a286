import { page } from '../../engine';
import { PlayerCache } from './player-cache';

/**
 * Each page of the game writes the whole record from its memory. Once another one has written, this one would undo what
 * was won there: it writes no more, and loads itself anew when the player comes back to it.
 */
export function giveWayToOtherPages(): void {
  const hear = ({ key }: StorageEvent) => {
    // Before it has read the record it cannot be out of date.
    if (key !== PlayerCache.storageKey() || !PlayerCache.total_type) return;
    removeEventListener('storage', hear);
    PlayerCache.stopSaving();
    const reload = () => location.reload();
    page.once('show', null, reload);
    // It may be in view already: beside the other one, or as the browser had frozen it and woke it just now.
    addEventListener('pointerdown', reload, { once: true, capture: true });
  };
  addEventListener('storage', hear);
}
