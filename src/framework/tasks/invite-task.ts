import { TaskFamily } from './task-family';
import type { TaskRecord, TaskRow } from './task-rows';
import type { TaskState } from './task-state';

/** Tasks that count invited players. */
export class InviteTask extends TaskFamily {
  static getState(id: number): TaskState {
    return this.stateOf(this.taskAt(id));
  }

  static getProgress(id: number): [target: number, done: number] | undefined {
    const task = this.taskAt(id);
    return task && this.box.getProgress(task);
  }

  /** Adds 1 to the progress of a task, even of one that doesn't count invitations. */
  static incProgress(id: number): TaskRecord | undefined {
    const task = this.box.task_lib[id];
    return task && this.box.incUserTaskProgress(task, 1);
  }

  static completeTask(id: number): TaskRow | undefined {
    const task = this.taskAt(id);
    return task && this.box.completeTask(task);
  }

  protected static override owns(task: TaskRow): boolean {
    return task.prty === 'invite';
  }
}
