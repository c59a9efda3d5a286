import type { TaskRecord, TaskRow } from './task-rows';

export const TaskState = { Locked: -1, Open: 0, Claimable: 1, Finished: 2 } as const;
export type TaskState = (typeof TaskState)[keyof typeof TaskState];

/**
 * A reached target is claimable even behind an unfinished parent; an unreached one is open only behind a
 * finished parent. Nothing for a task that the player has no record of.
 */
export function taskState(
  task: TaskRow | undefined,
  tasks: readonly TaskRow[],
  records: readonly TaskRecord[],
  now: number,
): TaskState | undefined {
  const record = task && records[task.id];
  if (!record) return undefined;
  if (record.ft > 0) return TaskState.Finished;
  if (record.prc >= task.prt) return TaskState.Claimable;
  // Whatever record 0 says: a chain begins there.
  const isOpen = task.pid === 0 || taskState(tasks[task.pid], tasks, records, now) === TaskState.Finished;
  return isOpen && (record.vt === 0 || record.vt > now) ? TaskState.Open : TaskState.Locked;
}
