import { TaskFamily } from './task-family';
import type { TaskRecord, TaskRow } from './task-rows';
import type { TaskState } from './task-state';

const DAILY = 2;

/** Tasks whose progress is reset at local midnight. */
export class DailyTask extends TaskFamily {
  static refresh(): void {
    const { box } = this;
    for (const task of box.task_lib) {
      if (!this.owns(task)) continue;
      const record = box.getUserTaskByID(task.id);
      if (!record || box.isValidTime(record)) continue;
      record.prc = 0;
      record.vt = box.getTodayEndTime();
      record.ft = 0;
    }
  }

  /** Daily tasks with this value in their field `sid`; 1 and "1" count as equal. */
  static getList(sid: number | string): TaskRow[] {
    return this.box.task_lib.filter((task) => this.owns(task) && String(task.sid) === String(sid));
  }

  static getState(id: number): TaskState {
    this.refresh();
    return this.stateOf(this.taskAt(id));
  }

  static getProgress(id: number): [target: number, done: number] | undefined {
    this.refresh();
    const task = this.taskAt(id);
    return task && this.box.getProgress(task);
  }

  /** Adds progress to a task, even to one that isn't a daily task. */
  static incProgress(id: number, n = 1): TaskRecord | undefined {
    this.refresh();
    const task = this.box.task_lib[id];
    return task && this.box.incUserTaskProgress(task, n);
  }

  static completeTask(task: TaskRow): TaskRow | undefined {
    return this.owns(task) ? this.box.completeTask(task) : undefined;
  }

  protected static override owns(task: TaskRow): boolean {
    return task.ty === DAILY;
  }
}
