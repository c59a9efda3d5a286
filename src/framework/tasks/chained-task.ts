import { toNumber } from '../save/stored-values';
import { TaskFamily } from './task-family';
import type { TaskRow } from './task-rows';
import { TaskState } from './task-state';

/**
 * Tasks that follow one another in chains, with rising targets. The progress of a task is a value in the player's save,
 * named by the task's `prty`.
 */
export class ChainedTask extends TaskFamily {
  static refresh(): void {
    for (const task of this.tasks()) {
      const record = this.box.getUserTaskByID(task.id);
      if (record) record.prc = toNumber(TaskFamily._C.get(task.prty));
    }
  }

  /** The first unfinished task of the chain that counts the value `prty`, or the last one if all are finished. */
  static getCurrentTask(prty?: string): TaskRow | undefined {
    this.refresh();
    const root = this.tasks().find((task) => task.pid === 0 && this.counts(task, prty));
    return root && this.geNextTask(root);
  }

  /** The first unfinished task of a chain from `task` on, or the chain's last task if all are finished. */
  static geNextTask(task: TaskRow): TaskRow {
    if (this.stateOf(task) !== TaskState.Finished) return task;
    const child = this.tasks().find((each) => each.pid === task.id && this.counts(each, task.prty));
    return child ? this.geNextTask(child) : task;
  }

  static getState(id: number): TaskState {
    this.refresh();
    return this.stateOf(this.taskAt(id));
  }

  /** Target and progress of the current task in the chain that counts the value `prty`. */
  static getProgress(prty?: string): [target: number, done: number] | undefined {
    const task = this.getCurrentTask(prty);
    return task && this.box.getProgress(task);
  }

  /** Marks the current task of a chain as finished, whatever its state. Callers must check the state first. */
  static completeTaskByProgressType(prty?: string): TaskRow | undefined {
    const task = this.getCurrentTask(prty);
    return task && this.box.completeTask(task);
  }

  static completeTask(task: TaskRow): TaskRow | undefined {
    return this.owns(task) ? this.box.completeTask(task) : undefined;
  }

  /** Names of the values that tasks of this kind count, without duplicates. */
  static getTaskProgressTypeList(): string[] {
    return [...new Set(this.tasks().map(({ prty }) => prty))];
  }

  protected static tasks(): TaskRow[] {
    return this.box.task_lib.filter((task) => task.id > 0 && this.owns(task));
  }

  /** Whether a task belongs to the chain that counts the value `prty`. */
  protected static counts(task: TaskRow, prty: string | undefined): boolean {
    return task.prty === prty;
  }
}
