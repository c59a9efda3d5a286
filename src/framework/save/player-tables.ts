import type { ItemRecord, ItemRow } from '../items/item-rows';
import type { TaskRecord, TaskRow } from '../tasks/task-rows';
import type { Values } from './stored-values';

/** Settings that are stored in the save, next to the player's values. */
export interface SaveExtras {
  /** Name of the preload list that replaces the one in the boot configuration. */
  pf?: string;
  ext_a: Values;
  ext_b: Values;
}

/** Definitions of items and tasks, and a new player's data, which `PlayerCache.Init` replaces by the player's save. */
export interface PlayerTables {
  version: number;
  /** Name of the save if the game starts without a boot configuration. */
  name: string;
  total_type: Values;
  item_lib: ItemRow[];
  user_item_box: ItemRecord[];
  task_lib: TaskRow[];
  user_task_box: TaskRecord[];
  user_equip_box?: Values[];
  user_watch_box?: Values[];
  watch_lib?: Values[];
  res?: SaveExtras;
}
