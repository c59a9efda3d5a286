import { clock } from '../../engine';
import { toNumber } from '../save/stored-values';
import { isSameDay } from './calendar';
import { TaskFamily } from './task-family';
import type { TaskRecord, TaskRow } from './task-rows';
import { TaskState } from './task-state';

const CHECK_IN = 'check_in';
const DAYS = 7;

/** Daily check-in: the player can claim one gift per local date. A new round begins after the seventh gift. */
export class CheckinTask extends TaskFamily {
  /** For tests: overrides whether a gift was claimed today. */
  static test_today: boolean | undefined;

  /** The check-in tasks, one for each of the days 1 to 7. */
  static getList(): TaskRow[] {
    return box().task_lib.filter((task) => task.prty === CHECK_IN);
  }

  /** Whether a gift was claimed today, and the last claimed day of this round (0 for none). */
  static getLastCheckinDay(): [doneToday: boolean, day: number] {
    const tasks = CheckinTask.getList();
    let last = 0;
    let claimed = 0;
    for (const task of tasks) {
      const { ft } = recordOf(task);
      if (ft > 0) {
        last = task.prt;
        claimed = ft;
      }
    }
    // `next` is the day whose gift can be claimed next. If the stored count is damaged and too low, the last claimed
    // day is used instead: otherwise no gift could ever be claimed again.
    const count = Math.trunc(toNumber(TaskFamily._C.get(CHECK_IN))) % DAYS;
    const next = Math.max(count, last % DAYS) + 1;
    for (const task of tasks) recordOf(task).prc = next;
    const isToday = last > 0 && isSameDay(claimed, clock.date());
    return [CheckinTask.test_today ?? isToday, last];
  }

  /** State of a day's gift: 2 claimed, 1 can be claimed now, 0 neither. */
  static getState(day: number): TaskState {
    const [doneToday] = CheckinTask.getLastCheckinDay();
    const state = box().getTaskState(taskOf(day));
    if (state === TaskState.Finished) return state;
    return state === TaskState.Claimable && !doneToday ? state : TaskState.Open;
  }

  /** Claims a day's gift; false if that isn't possible now. The caller hands out the gift and saves. */
  static completeTask(day: number): boolean {
    const task = taskOf(day);
    if (!task || CheckinTask.getState(day) !== TaskState.Claimable) return false;
    box().completeTask(task);
    TaskFamily._C.add(CHECK_IN, 1);
    CheckinTask.refresh();
    return true;
  }

  /** Starts a new round if the seventh day was claimed on an earlier date. */
  static refresh(): void {
    const [doneToday, last] = CheckinTask.getLastCheckinDay();
    if (last !== DAYS || doneToday) return;
    for (const task of CheckinTask.getList()) recordOf(task).ft = 0;
  }

  /** True if no gift can be claimed now. */
  static checkTodayBoolCheck(): boolean {
    return CheckinTask.getList().every((task) => CheckinTask.getState(task.prt) !== TaskState.Claimable);
  }
}

const box = () => TaskFamily._C._TaskBox;
const recordOf = (task: TaskRow): TaskRecord => box().getUserTaskByID(task.id);
const taskOf = (day: number) => box().getTaskByProgressType(CHECK_IN, day);
