import { clock } from '../../engine';
import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import { toNumber } from '../save/stored-values';
import { endOfDay, localDate } from './calendar';
import type { TaskRecord, TaskRow } from './task-rows';
import { TaskState, taskState } from './task-state';

/** Value to find in a column of the task table. 3 and "3" count as equal; null and undefined match every row. */
type Wanted = number | string | null | undefined;

/** Definitions of all tasks, and the player's progress in each. */
export class TaskBox {
  static _C: typeof PlayerCache;
  static item_json: PlayerTables;
  static task_lib: TaskRow[] = [];
  static user_task_box: TaskRecord[] = [];

  static load(tables: PlayerTables, cache = TaskBox._C): void {
    TaskBox._C = cache;
    TaskBox.item_json = tables;
    TaskBox.task_lib = tables.task_lib;
    TaskBox.user_task_box = tables.user_task_box;
    cache._CheckinTask.refresh();
    cache._DailyTask.refresh();
  }

  /** State of a task: 2 finished, 1 claimable, 0 open, -1 locked. */
  static getTaskState(task: TaskRow | undefined): TaskState | undefined {
    return taskState(task, TaskBox.task_lib, TaskBox.user_task_box, clock.date());
  }

  static getUserTaskByID(id: number): TaskRecord {
    return TaskBox.user_task_box[id];
  }

  /** Marks a task as finished, whatever its state. Callers must check the state first. */
  static completeTask(task: TaskRow): TaskRow {
    TaskBox.getUserTaskByID(task.id).ft = clock.date();
    return task;
  }

  static getProgress(task: TaskRow): [target: number, done: number] {
    return [task.prt, TaskBox.getUserTaskByID(task.id).prc];
  }

  /** Adds progress to a task. Does nothing and returns undefined if the task isn't open. */
  static incUserTaskProgress(task: TaskRow, n: number): TaskRecord | undefined {
    if (TaskBox.getTaskState(task) !== TaskState.Open) return undefined;
    const record = TaskBox.getUserTaskByID(task.id);
    record.prc = toNumber(record.prc) + n;
    return record;
  }

  static getTaskByProgressType(prty: string, prt: number | string): TaskRow | undefined {
    return TaskBox.findOneTask(null, null, prty, prt);
  }

  static findOneTargetTask(ty?: Wanted, pid?: Wanted): TaskRow | undefined {
    return TaskBox.findOneTask(ty, pid);
  }

  /** The first task whose columns have these values. An argument that is left out isn't compared. */
  static findOneTask(ty?: Wanted, pid?: Wanted, prty?: Wanted, prt?: Wanted): TaskRow | undefined {
    const matches = (value: Wanted, column: number | string) =>
      value === undefined || value === null || String(value) === String(column);
    return TaskBox.task_lib.find(
      (task) =>
        task.id > 0 &&
        matches(ty, task.ty) &&
        matches(pid, task.pid) &&
        matches(prty, task.prty) &&
        matches(prt, task.prt),
    );
  }

  /** Local date as text, to compare days. */
  static timestampToDate(time: number): string {
    return localDate(time);
  }

  static getTodayEndTime(): number {
    return endOfDay(clock.date());
  }

  /**
   * Whether a task's progress still counts: false if the time `vt` in its record has passed or was never set. With
   * `force`, always true.
   */
  static isValidTime(record: TaskRecord, force = false): boolean {
    return force || record.vt >= clock.date();
  }
}
