import { ChainedTask } from './chained-task';
import type { TaskRow } from './task-rows';
import { TaskState } from './task-state';

const ACHIEVEMENT = 5;

/** Achievements: a chain for each thing that is counted. */
export class AchieveTask extends ChainedTask {
  /** How many can be claimed. */
  static findCompleteTaskNum(): number {
    this.refresh();
    return this.tasks().filter((task) => this.stateOf(task) === TaskState.Claimable).length;
  }

  protected static override owns(task: TaskRow): boolean {
    return task.ty === ACHIEVEMENT;
  }
}
