import { toNumber } from '../save/stored-values';
import { TaskFamily } from './task-family';
import type { TaskRow } from './task-rows';
import type { TaskState } from './task-state';

const LEVEL = 'level';

/** Tasks that reward the player for reaching certain levels of the game. */
export class LevelTask extends TaskFamily {
  static refresh(): void {
    for (const task of this.box.task_lib) {
      const record = this.owns(task) && this.box.getUserTaskByID(task.id);
      if (record) record.prc = reached();
    }
  }

  static getState(level = reached()): TaskState {
    this.refresh();
    return this.stateOf(this.taskOf(level));
  }

  static completeTask(level = reached()): TaskRow | undefined {
    const task = this.taskOf(level);
    return task && this.box.completeTask(task);
  }

  protected static override owns(task: TaskRow): boolean {
    return task.prty === LEVEL;
  }

  private static taskOf(level: number): TaskRow | undefined {
    return this.box.getTaskByProgressType(LEVEL, level);
  }
}

const reached = (): number => toNumber(TaskFamily._C.get(LEVEL));
