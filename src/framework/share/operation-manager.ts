import { clock } from '../../engine';
import { Random } from '../numbers/random';
import { PlayerCache } from '../save/player-cache';
import { PlayerValues } from '../save/player-values';
import { toNumber } from '../save/stored-values';
import { isSameDay } from '../tasks/calendar';
import type { ShareRecord } from './share-record';

/** Limits how often the player can share the game per day, and chooses the shared title and picture. */
export class OperationManager {
  static LIMIT_SHARE_PRE_DAY = 5;
  /** Keys in the player cache: time of the last share, and number of shares on that day. */
  static KEY_SHARE_LAST_TIME = 'share_last_time';
  static KEY_SHARE_NUM_TODAY = 'share_num_today';
  static DB_PATH = 'data/share_db.json';
  /** Titles and pictures to choose from when the player shares the game; null if the game has set none. */
  static shareData: ShareRecord[] | null = null;

  /** Calls `loaded` only if `shareData` contains something to share. */
  static shareDataLoad(loaded?: () => void): void {
    if (OperationManager.shareData?.length) loaded?.();
  }

  static getOneShareData(): ShareRecord | undefined {
    const offers = OperationManager.shareData?.filter(({ enable }) => enable === 1) ?? [];
    return offers[Random.int(offers.length - 1, 0)];
  }

  static isCanShareToday(): boolean {
    return PlayerCache.total_type !== undefined && sharesToday() < OperationManager.LIMIT_SHARE_PRE_DAY;
  }

  static addShareToday(): void {
    const shares = sharesToday() + 1;
    PlayerCache.set(OperationManager.KEY_SHARE_NUM_TODAY, shares);
    PlayerCache.set(OperationManager.KEY_SHARE_LAST_TIME, clock.date());
    PlayerValues.saveData();
  }

  static isToday(time: number): boolean {
    return isSameDay(time, clock.date());
  }
}

/** Number of shares today. Resets the stored number if the last share was on another day. */
function sharesToday(): number {
  const last = toNumber(PlayerCache.get(OperationManager.KEY_SHARE_LAST_TIME));
  if (!OperationManager.isToday(last)) PlayerCache.set(OperationManager.KEY_SHARE_NUM_TODAY, 0);
  return toNumber(PlayerCache.get(OperationManager.KEY_SHARE_NUM_TODAY));
}
