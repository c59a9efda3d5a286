import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import { MemTask, MemTaskRunner, TaskMode } from './task-runner';

let time = 0;
beforeEach(() => {
  time = 1_000_000;
  clock.wallClock = () => time;
});

const frame = () => {
  time += 5;
  clock.begin();
  clock.runTimers();
  clock.runLater();
};

test.each([
  [TaskMode.BUDGET_50, 7],
  [TaskMode.BUDGET_33, 10],
])('forty tasks of 10 ms with time limit %s take %s frames and keep their order', (budget, frames) => {
  const done: number[] = [];
  const ended = vi.fn();
  const runner = new MemTaskRunner(null, ended, budget);
  for (let i = 0; i < 39; i++) {
    runner.enqueue(
      done,
      (n: number) => {
        time += 10;
        done.push(n);
      },
      i,
    );
  }
  const more = [new MemTask(0, null, () => {})];
  runner.enqueueAll(more);
  expect([more.length, runner.tasks[39].id]).toEqual([0, 39]);
  clock.begin();
  runner.runNext();
  clock.runLater();
  let count = 1;
  for (; ended.mock.calls.length === 0 && count < 60; count++) frame();
  expect([count, done]).toEqual([frames, Array.from({ length: 39 }, (_, i) => i)]);
});

test('a halted runner runs no waiting task, and a task that throws doesn’t stop the others', async () => {
  const done: string[] = [];
  const runner = new MemTaskRunner(null, () => done.push('end'));
  const work = (name: string) => {
    time += 60;
    done.push(name);
  };
  runner.enqueue(null, work, 'a');
  runner.enqueue(null, work, 'b');
  clock.begin();
  runner.runNext();
  clock.runLater();
  runner.halt();
  frame();
  expect(done).toEqual(['a']);

  const errors: unknown[] = [];
  const catchError = (error: unknown) => errors.push(error);
  const [listener] = process.listeners('uncaughtException');
  process.removeAllListeners('uncaughtException');
  process.once('uncaughtException', catchError);
  const other = new MemTaskRunner(null, () => done.push('end'));
  other.enqueue(null, () => {
    throw new Error('job');
  });
  other.enqueue(null, () => done.push('c'));
  other.runNext();
  frame();
  await new Promise((resolve) => setImmediate(resolve));
  process.on('uncaughtException', listener);
  expect([done, errors.length]).toEqual([['a', 'c', 'end'], 1]);
  new MemTaskRunner(null, () => done.push('at once')).runNext();
  expect(done.at(-1)).toBe('at once');
});
