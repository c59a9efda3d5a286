import { ChainedTask } from './chained-task';
import type { TaskRow } from './task-rows';

const TARGET = 3;

/** One chain of targets, whatever each of them counts. */
export class TargetTask extends ChainedTask {
  protected static override owns(task: TaskRow): boolean {
    return task.ty === TARGET;
  }

  protected static override counts(): boolean {
    return true;
  }
}
