import { toNumber } from '../save/stored-values';
import { TaskFamily } from './task-family';
import type { TaskRow } from './task-rows';
import { TaskState } from './task-state';

/** Tasks in chains of rising targets, whose progress is a value of the player's. */
export class ChainedTask extends TaskFamily {
  static refresh(): void {
    for (const task of this.tasks()) {
      const record = this.box.getUserTaskByID(task.id);
      if (record) record.prc = toNumber(TaskFamily._C.get(task.prty));
    }
  }

  /** The first task of a chain that is not finished; its last one when all are. */
  static getCurrentTask(prty?: string): TaskRow | undefined {
    this.refresh();
    const root = this.tasks().find((task) => task.pid === 0 && this.counts(task, prty));
    return root && this.geNextTask(root);
  }

  /** The same from a task of the chain on. */
  static geNextTask(task: TaskRow): TaskRow {
    if (this.stateOf(task) !== TaskState.Finished) return task;
    const child = this.tasks().find((each) => each.pid === task.id && this.counts(each, task.prty));
    return child ? this.geNextTask(child) : task;
  }

  static getState(id: number): TaskState {
    this.refresh();
    return this.stateOf(this.taskAt(id));
  }

  /** Of the current task. */
  static getProgress(prty?: string): [target: number, done: number] | undefined {
    const task = this.getCurrentTask(prty);
    return task && this.box.getProgress(task);
  }

  /** Finishes the current task, reached or not: callers ask for its state first. */
  static completeTaskByProgressType(prty?: string): TaskRow | undefined {
    const task = this.getCurrentTask(prty);
    return task && this.box.completeTask(task);
  }

  static completeTask(task: TaskRow): TaskRow | undefined {
    return this.owns(task) ? this.box.completeTask(task) : undefined;
  }

  /** What the tasks count, each once. */
  static getTaskProgressTypeList(): string[] {
    return [...new Set(this.tasks().map(({ prty }) => prty))];
  }

  protected static tasks(): TaskRow[] {
    return this.box.task_lib.filter((task) => task.id > 0 && this.owns(task));
  }

  /** Whether the task belongs to the chain that counts this. */
  protected static counts(task: TaskRow, prty: string | undefined): boolean {
    return task.prty === prty;
  }
}
