import type { TaskRecord, TaskRow } from './task-rows';

export const TaskState = { Locked: -1, Open: 0, Claimable: 1, Finished: 2 } as const;
export type TaskState = (typeof TaskState)[keyof typeof TaskState];

/**
 * State of a task; undefined if the player has no record of it. A task is open only if the previous one in its chain is
 * finished. But once its target is reached, the reward can be claimed in any case.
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
  // A task with the parent id 0 begins a chain.
  const isOpen = task.pid === 0 || taskState(tasks[task.pid], tasks, records, now) === TaskState.Finished;
  return isOpen && (record.vt === 0 || record.vt > now) ? TaskState.Open : TaskState.Locked;
}
