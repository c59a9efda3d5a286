import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PlayerCache } from '../save/player-cache';
import { TestPhone } from '../testing/test-phone';
import { CheckinTask } from './checkin-task';
import { TaskBox } from './task-box';
import { taskState } from './task-state';

let phone: TestPhone;
beforeEach(() => {
  phone = new TestPhone();
  phone.start();
});

const days = () => CheckinTask.getList().map((task) => CheckinTask.getState(task.prt));
const setDate = (day: number, hour = 12) => {
  phone.time = new Date(2026, 4, day, hour).getTime();
};

describe('check-in', () => {
  it('allows one gift per local date', () => {
    expect(days()).toEqual([1, 0, 0, 0, 0, 0, 0]);
    expect(CheckinTask.completeTask(2)).toBe(false);
    expect(CheckinTask.completeTask(1)).toBe(true);
    expect(days()).toEqual([2, 0, 0, 0, 0, 0, 0]);
    expect(CheckinTask.checkTodayBoolCheck()).toBe(true);
    setDate(11, 0);
    expect(days()).toEqual([2, 1, 0, 0, 0, 0, 0]);
    expect(PlayerCache.get('check_in')).toBe(1);
  });

  it('starts a new round on a date after the seventh day, even if the game was restarted', () => {
    for (let day = 1; day <= 7; day++) {
      setDate(10 + 2 * day);
      CheckinTask.refresh();
      expect(CheckinTask.completeTask(day)).toBe(true);
    }
    CheckinTask.refresh();
    expect(days()).toEqual([2, 2, 2, 2, 2, 2, 2]);
    PlayerCache.requestSave();
    phone.frame();
    setDate(25);
    phone.start();
    expect(days()).toEqual([1, 0, 0, 0, 0, 0, 0]);
    expect(CheckinTask.completeTask(1)).toBe(true);
    expect(PlayerCache.get('check_in')).toBe(8);
  });
});

it.each([0, -3, 5, 'x'])('allows every day of a round even if the stored count is damaged (%s)', (count) => {
  CheckinTask.completeTask(1);
  PlayerCache.set('check_in', count);
  for (let day = 2; day <= 7; day++) {
    setDate(10 + day);
    expect(CheckinTask.completeTask(day)).toBe(true);
  }
});

describe('tasks', () => {
  const now = 1000;
  it.each([
    ['finished', { ft: 5 }, { ft: 0 }, 2],
    ['claimable with an unfinished parent', { prc: 3 }, { ft: 0 }, 1],
    ['open with a finished parent', {}, { ft: 5 }, 0],
    ['open until its time runs out', { vt: now + 1 }, { ft: 5 }, 0],
    ['locked by its parent', {}, { ft: 0 }, -1],
    ['locked by its time', { vt: now }, { ft: 5 }, -1],
  ])('%s', (_, own, parent, state) => {
    const row = { ty: 1, sid: 0, prty: 'level', prt: 3, pt: 'gold', eid: 0, pq: 1 };
    const tasks = [
      { ...row, id: 0, pid: 0 },
      { ...row, id: 1, pid: 0 },
      { ...row, id: 2, pid: 1 },
    ];
    const record = { prc: 0, vt: 0, ft: 0 };
    const records = [
      { ...record, id: 0, ft: 1 },
      { ...record, id: 1, ...parent },
      { ...record, id: 2, ...own },
    ];
    expect(taskState(tasks[2], tasks, records, now)).toBe(state);
  });

  it('make progress only while open, and can be found by the value they count', () => {
    const login = TaskBox.findOneTask(2, 0, 'login')!;
    const [first, second] = [TaskBox.findOneTask(5, 0, 'skin')!, TaskBox.findOneTask('5', 18)!];
    expect([login.id, first.id, second.id, TaskBox.getTaskByProgressType('win', 20)?.id]).toEqual([
      13, 18, 19, 28,
    ]);
    expect(TaskBox.incUserTaskProgress(login, 1)?.prc).toBe(1);
    expect(TaskBox.incUserTaskProgress(login, 1)).toBeUndefined();
    expect(TaskBox.incUserTaskProgress(second, 1)).toBeUndefined();
    TaskBox.completeTask(first);
    TaskBox.incUserTaskProgress(second, 4);
    expect(TaskBox.getProgress(second)).toEqual([10, 4]);
  });

  it('resets the daily ones each day', () => {
    const record = TaskBox.getUserTaskByID(13);
    expect(record.vt).toBe(new Date(2026, 4, 10, 23, 59, 59, 999).getTime());
    record.prc = 1;
    PlayerCache._DailyTask.refresh();
    expect(record.prc).toBe(1);
    setDate(11);
    PlayerCache._DailyTask.refresh();
    expect(record.prc).toBe(0);
  });

  it('keeps the progress of daily ones until the end of a day with 25 hours', () => {
    vi.stubEnv('TZ', 'America/New_York');
    phone.time = new Date(2026, 10, 1, 23, 30).getTime();
    PlayerCache._DailyTask.incProgress(14, 2);
    expect(PlayerCache._DailyTask.getProgress(14)).toEqual([4, 2]);
    vi.unstubAllEnvs();
  });
});
