import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import type { Values } from '../save/stored-values';

/** Conditions over the player's values that fire once. The tables of this game define none. */
export class ConditionWatch {
  static _C: typeof PlayerCache;
  static watch_lib: Values[] = [];
  static user_watch_box: Values[] = [];

  static load(tables: PlayerTables, cache: typeof PlayerCache): void {
    ConditionWatch._C = cache;
    ConditionWatch.watch_lib = tables.watch_lib ?? [];
    ConditionWatch.user_watch_box = tables.user_watch_box ?? [];
  }
}
