import { beforeEach, expect, test } from 'vitest';
import { clock } from '../../engine';
import { ActionRunner } from './action-value';
import { FrameMeter } from './frame-meter';
import { StepRunner as Fl, type Next } from './step-runner';

let time = 0;
let log: string[] = [];

const say = (name: string, ms = 0, priority = 0) =>
  Fl.c(
    (next: Next) => {
      log.push(name);
      time += ms;
      next();
    },
    null,
    null,
    priority,
  );

beforeEach(() => {
  time = 1000;
  log = [];
  clock.wallClock = () => time;
  FrameMeter._cost = 0;
  FrameMeter.max_fd = 100;
  Fl._fq.length = 0;
});

test('series and parallel groups run nested trees in order and end once', () => {
  const waiting: Next[] = [];
  const wait = (name: string) =>
    Fl.c((next: Next) => {
      log.push(name);
      waiting.push(next);
    });
  const list = [say('a'), Fl.pa([wait('b'), say('c'), Fl.se([]), wait('d')]), say('e')];
  Fl.se(list).exe(() => log.push('end'));
  expect(log).toEqual(['a', 'b', 'c', 'd']);
  waiting[1]();
  expect(log).toHaveLength(4);
  waiting[0]();
  expect(log).toEqual(['a', 'b', 'c', 'd', 'e', 'end']);
  expect(list).toEqual([]);
});

test('groups spread over frames share a queue by priority and continue after its steps', () => {
  Fl.fse([say('a1', 0, 1), say('a2', 0, 2), say('a1b', 0, 1)]).exe(() => log.push('end a'));
  Fl.fse([say('b2', 0, 2)]).exe(() => log.push('end b'));
  Fl._loop();
  expect(log).toEqual(['a2', 'b2', 'a1', 'a1b']);
  clock.runLater();
  expect(log.slice(4)).toEqual(['end b', 'end a']);
});

test.each([
  [150, 1],
  [20, 3],
])('a frame that took %d ms runs %d more steps of 30 ms', (cost, steps) => {
  FrameMeter._cost = cost;
  Fl.fse([1, 2, 3, 4].map((n) => say(String(n), 30))).exe(() => {});
  Fl._loop();
  expect(log).toHaveLength(steps);
});

test('a step that ends in a later frame, or throws, starts only once and does not block others', () => {
  let end: Next = () => {};
  const late = Fl.c((next: Next) => {
    log.push('late');
    end = next;
  });
  const faulty = Fl.c(() => {
    log.push('faulty');
    throw new Error('faulty');
  });
  Fl.fse([late]).exe(() => log.push('end'));
  Fl.fse([faulty, say('after')]).exe(() => {});
  expect(() => Fl._loop()).toThrow('faulty');
  Fl._loop();
  end();
  clock.runLater();
  expect(log).toEqual(['late', 'faulty', 'after', 'end']);
});

test('runs actions stored as functions, booleans or records', async () => {
  const caller = { base: 10, add: (..._numbers: number[]) => 0 };
  caller.add = function (this: typeof caller, ...numbers: number[]) {
    return numbers.reduce((sum, n) => sum * 10 + n, this.base);
  };
  const record = { func: caller.add, caller, args: [1, 2] };
  expect(ActionRunner.exe(undefined)).toBeUndefined();
  expect(ActionRunner.exe(false)).toBe(false);
  expect(ActionRunner.exe(record)).toBe(1012);
  expect(ActionRunner.exeIFunc(record, 5)).toBe(10512);
  expect(await ActionRunner.Ps([() => 1, (value) => Number(value) + 1])).toBe(2);
});
