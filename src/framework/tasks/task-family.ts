import type { PlayerCache } from '../save/player-cache';
import type { TaskRow } from './task-rows';
import { TaskState } from './task-state';

/** Base class for the functions of one kind of task, such as daily tasks. The tasks are in `PlayerCache._TaskBox`. */
export class TaskFamily {
  static _C: typeof PlayerCache;

  static load(cache: typeof PlayerCache): void {
    TaskFamily._C = cache;
  }

  protected static owns(_task: TaskRow): boolean {
    return false;
  }

  protected static get box(): typeof PlayerCache._TaskBox {
    return TaskFamily._C._TaskBox;
  }

  /** The task with this id; undefined if there is none or if it is of another kind. */
  protected static taskAt(id: number): TaskRow | undefined {
    const task = this.box.task_lib[id];
    return task && this.owns(task) ? task : undefined;
  }

  /** State of a task; locked if there is no such task. */
  protected static stateOf(task: TaskRow | undefined): TaskState {
    return this.box.getTaskState(task) ?? TaskState.Locked;
  }
}
