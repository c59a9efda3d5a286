/** A task as the tables define it. */
export interface TaskRow {
  id: number;
  /** Family: 1 unlock, 2 daily, 3 target, 4 check-in, 5 achievement. */
  ty: number;
  sid: number | string;
  /** Task that has to be finished before; 0 for none. */
  pid: number;
  /** What the progress counts. */
  prty: string;
  /** Target; the day 1 to 7 of a check-in. */
  prt: number;
  /** Reward: "item", "gold" or "diamond". */
  pt: string;
  eid: number;
  pq: number;
}

/** How far the player is; times are epoch milliseconds. */
export interface TaskRecord {
  id: number;
  prc: number;
  /** Valid until; 0 without limit. */
  vt: number;
  /** Finished at; 0 for not yet. */
  ft: number;
}
