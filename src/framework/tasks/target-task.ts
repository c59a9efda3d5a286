import { ChainedTask } from './chained-task';
import type { TaskRow } from './task-rows';

const TARGET = 3;

/** A single chain of tasks, each of which may count a different value. */
export class TargetTask extends ChainedTask {
  protected static override owns(task: TaskRow): boolean {
    return task.ty === TARGET;
  }

  protected static override counts(): boolean {
    return true;
  }
}
