import { beforeEach, expect, it } from 'vitest';
import * as W from '..';
import { PlayerCache } from '../save/player-cache';
import { TestPhone } from '../testing/test-phone';

let phone: TestPhone;
beforeEach(() => {
  phone = new TestPhone();
  phone.start();
});

const LOGIN = 13;

it('resets daily tasks each day, even if progress is the first call of the day', () => {
  const { DailyTask } = W;
  expect(DailyTask.getList(1).map(({ id }) => id)).toEqual([13, 14, 15, 16, 17]);
  DailyTask.incProgress(LOGIN);
  expect([DailyTask.getState(LOGIN), DailyTask.getProgress(LOGIN)]).toEqual([1, [1, 1]]);
  DailyTask.completeTask(DailyTask.getList(1)[0]);
  expect(DailyTask.getState(LOGIN)).toBe(2);
  phone.time = new Date(2026, 4, 11, 0, 1).getTime();
  DailyTask.incProgress(14, 3);
  expect([DailyTask.getState(LOGIN), DailyTask.getProgress(14)]).toEqual([0, [4, 3]]);
});

it('goes through a chain of achievements from the first to the last', () => {
  const { AchieveTask } = W;
  PlayerCache.set('win', 25);
  const seen = [0, 1, 2, 3].map(() => {
    const task = AchieveTask.getCurrentTask('win')!;
    const before = [task.id, AchieveTask.getState(task.id), AchieveTask.findCompleteTaskNum()];
    if (before[1] === 1) AchieveTask.completeTaskByProgressType('win');
    return before;
  });
  expect(seen).toEqual([
    [27, 1, 2],
    [28, 1, 1],
    [29, 0, 0],
    [29, 0, 0],
  ]);
  expect(AchieveTask.getProgress('win')).toEqual([30, 25]);
  expect(AchieveTask.getTaskProgressTypeList()).toEqual(['skin', 'gold_cost', 'win']);
});

it('counts levels and invitations, and each family ignores the tasks of others', () => {
  const { AchieveTask, DailyTask, InviteTask, TargetTask } = W;
  const levels = PlayerCache._LevelTask;
  PlayerCache.set('level', 6);
  expect([levels.getState(), levels.getState(9), levels.getState(4)]).toEqual([1, 0, -1]);
  expect([levels.completeTask()?.id, levels.getState(6), levels.completeTask(4)]).toEqual([2, 2, undefined]);
  InviteTask.incProgress(4);
  expect([InviteTask.getState(4), InviteTask.getProgress(5), InviteTask.completeTask(4)?.id]).toEqual([
    1,
    [2, 0],
    4,
  ]);
  expect([AchieveTask, DailyTask, InviteTask].map((family) => family.getState(1))).toEqual([-1, -1, -1]);
  expect([DailyTask.getProgress(1), InviteTask.completeTask(1)]).toEqual([undefined, undefined]);
  // The game's tables have no target tasks.
  expect([
    TargetTask.getCurrentTask(),
    TargetTask.getProgress(),
    TargetTask.completeTaskByProgressType(),
  ]).toEqual([undefined, undefined, undefined]);
});
