import type { PlayerCache } from '../save/player-cache';
import type { TaskRow } from './task-rows';
import { TaskState } from './task-state';

/** Tasks of one kind. A family reaches the task box through the cache that links it. */
export class TaskFamily {
  static _C: typeof PlayerCache;

  static load(cache: typeof PlayerCache): void {
    TaskFamily._C = cache;
  }

  /** Whether the task is one of this family. */
  protected static owns(_task: TaskRow): boolean {
    return false;
  }

  protected static get box(): typeof PlayerCache._TaskBox {
    return TaskFamily._C._TaskBox;
  }

  /** The family's task with this id. */
  protected static taskAt(id: number): TaskRow | undefined {
    const task = this.box.task_lib[id];
    return task && this.owns(task) ? task : undefined;
  }

  /** Locked for a task of another family. */
  protected static stateOf(task: TaskRow | undefined): TaskState {
    return this.box.getTaskState(task) ?? TaskState.Locked;
  }
}
