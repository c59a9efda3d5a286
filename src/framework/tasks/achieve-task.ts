import { ChainedTask } from './chained-task';
import type { TaskRow } from './task-rows';
import { TaskState } from './task-state';

const ACHIEVEMENT = 5;

/** Achievements. For each value that they count, there is one chain of tasks with rising targets. */
export class AchieveTask extends ChainedTask {
  /** Number of achievements whose reward can be claimed. */
  static findCompleteTaskNum(): number {
    this.refresh();
    return this.tasks().filter((task) => this.stateOf(task) === TaskState.Claimable).length;
  }

  protected static override owns(task: TaskRow): boolean {
    return task.ty === ACHIEVEMENT;
  }
}
