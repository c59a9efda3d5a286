import { TaskFamily } from './task-family';

const DAILY = 2;

/** Tasks that start anew at local midnight. */
export class DailyTask extends TaskFamily {
  static refresh(): void {
    const box = TaskFamily._C._TaskBox;
    for (const task of box.task_lib) {
      if (task.ty !== DAILY) continue;
      const record = box.getUserTaskByID(task.id);
      if (!record || box.isValidTime(record)) continue;
      record.prc = 0;
      record.vt = box.getTodayEndTime();
      record.ft = 0;
    }
  }
}
