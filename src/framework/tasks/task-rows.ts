/** Definition of a task: a row of the game's task table. */
export interface TaskRow {
  id: number;
  /** Kind of task: 1 unlock, 2 daily, 3 target, 4 check-in, 5 achievement. */
  ty: number;
  sid: number | string;
  /** Id of the task that must be finished first; 0 for none. */
  pid: number;
  /** Name of the value that the task counts. */
  prty: string;
  /** The task is complete when its progress reaches this number. For a check-in task, this is the day, 1 to 7. */
  prt: number;
  /** The reward. `pt` is its kind ("item", "gold" or "diamond"), `eid` the id of the item, `pq` the amount. */
  pt: string;
  eid: number;
  pq: number;
}

/** The player's progress in a task. Times are epoch milliseconds. */
export interface TaskRecord {
  id: number;
  prc: number;
  /** Time until which the task is open; 0 for no limit. */
  vt: number;
  /** Time at which the task was finished; 0 if it isn't. */
  ft: number;
}
