import { clock } from '../../../engine';
import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import { endOfDay, localDate } from './calendar';
import type { TaskRecord, TaskRow } from './task-rows';
import { type TaskState, taskState } from './task-state';

/** Task definitions and the player's progress in them. */
export class TaskBox {
  static _C: typeof PlayerCache;
  static item_json: PlayerTables;
  static task_lib: TaskRow[] = [];
  static user_task_box: TaskRecord[] = [];

  static load(tables: PlayerTables, cache: typeof PlayerCache): void {
    TaskBox._C = cache;
    TaskBox.item_json = tables;
    TaskBox.task_lib = tables.task_lib;
    TaskBox.user_task_box = tables.user_task_box;
    cache._CheckinTask.refresh();
    cache._DailyTask.refresh();
  }

  /** 2 finished, 1 claimable, 0 open, -1 locked. */
  static getTaskState(task: TaskRow | undefined): TaskState | undefined {
    return taskState(task, TaskBox.task_lib, TaskBox.user_task_box, clock.wallClock());
  }

  static getUserTaskByID(id: number): TaskRecord {
    return TaskBox.user_task_box[id];
  }

  /** The local date as a text, to compare days. */
  static timestampToDate(time: number): string {
    return localDate(time);
  }

  static getTodayEndTime(): number {
    return endOfDay(clock.wallClock());
  }

  /** Whether the record holds today; one without a limit has never been used and does not. */
  static isValidTime(record: TaskRecord, force = false): boolean {
    return force || record.vt >= clock.wallClock();
  }
}
