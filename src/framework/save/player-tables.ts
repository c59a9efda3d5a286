import type { ItemRecord, ItemRow } from '../items/item-rows';
import type { TaskRecord, TaskRow } from '../tasks/task-rows';
import type { Values } from './stored-values';

/** Settings that live in the save beside the player's values. */
export interface SaveExtras {
  /** Name of the list to preload in place of the one in the boot configuration. */
  pf?: string;
  ext_a: Values;
  ext_b: Values;
}

/** Start values, definitions and start records. From the first `Init` on it holds the player's own. */
export interface PlayerTables {
  version: number;
  /** Save name for a start without boot configuration. */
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
