import { clock } from '../../engine';
import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import { toNumber } from '../save/stored-values';
import { endOfDay, localDate } from './calendar';
import type { TaskRecord, TaskRow } from './task-rows';
import { TaskState, taskState } from './task-state';

/** Numbers and their texts count as equal. */
type Wanted = number | string | null | undefined;

/** Task definitions and the player's progress in them. */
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

  /** 2 finished, 1 claimable, 0 open, -1 locked. */
  static getTaskState(task: TaskRow | undefined): TaskState | undefined {
    return taskState(task, TaskBox.task_lib, TaskBox.user_task_box, clock.date());
  }

  static getUserTaskByID(id: number): TaskRecord {
    return TaskBox.user_task_box[id];
  }

  /** Marks the task as finished, whatever its state: callers ask for that first. */
  static completeTask(task: TaskRow): TaskRow {
    TaskBox.getUserTaskByID(task.id).ft = clock.date();
    return task;
  }

  static getProgress(task: TaskRow): [target: number, done: number] {
    return [task.prt, TaskBox.getUserTaskByID(task.id).prc];
  }

  /** Nothing, and no progress, for a task that is not open. */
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

  /** The first task with these columns; those that are not given may hold anything. */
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

  /** The local date as a text, to compare days. */
  static timestampToDate(time: number): string {
    return localDate(time);
  }

  static getTodayEndTime(): number {
    return endOfDay(clock.date());
  }

  /** Whether the record holds today; one without a limit has never been used and does not. */
  static isValidTime(record: TaskRecord, force = false): boolean {
    return force || record.vt >= clock.date();
  }
}
