import { beforeEach, describe, expect, it } from 'vitest';
import { Clock } from './clock';

describe('Clock', () => {
  let clock: Clock;
  let time: number;
  let log: string[];
  const note = (text: string) => () => {
    log.push(text);
  };
  const pass = (ms: number) => {
    time += ms;
    clock.begin();
    clock.runTimers();
    clock.runLater();
  };

  beforeEach(() => {
    time = 1_000_000;
    log = [];
    clock = new Clock();
    clock.wallClock = () => time;
    clock.begin();
  });

  it('runs due timers by time, and equal times in order of registration', () => {
    const owner = {};
    clock.once(50, owner, note('late'));
    clock.once(20, owner, note('first'));
    clock.once(20, owner, note('second'));
    pass(19);
    expect(log).toEqual([]);
    pass(100);
    expect(log).toEqual(['first', 'second', 'late']);
  });

  it('calls a repeating timer at most once per frame, without drifting', () => {
    const owner = {};
    clock.every(1, owner, note('tick'));
    clock.every(100, owner, note('slow'));
    for (let i = 0; i < 20; i++) pass(16);
    expect(log.filter((entry) => entry === 'tick')).toHaveLength(20);
    expect(log.filter((entry) => entry === 'slow')).toHaveLength(3);
  });

  it('replaces a timer of the same owner and function, and clears all timers of an owner', () => {
    const owner = {};
    const fn = note('one');
    clock.once(10, owner, fn);
    clock.once(30, owner, fn);
    pass(20);
    expect(log).toEqual([]);
    clock.once(5, owner, fn, true);
    pass(20);
    expect(log).toEqual(['one', 'one']);
    clock.everyFrame(owner, note('never'));
    clock.later(owner, note('never'));
    clock.clearAll(owner);
    pass(16);
    expect(log).toEqual(['one', 'one']);
    expect(clock.pending).toBe(0);
  });

  it('lets callbacks add and clear timers: a cleared timer is skipped, a new one runs in the next frame', () => {
    const owner = {};
    const victim = note('victim');
    clock.nextFrame(owner, () => {
      clock.clear(owner, victim);
      clock.nextFrame(owner, note('added'));
    });
    clock.nextFrame(owner, victim);
    pass(16);
    expect(log).toEqual([]);
    pass(16);
    expect(log).toEqual(['added']);
  });

  it('runs each `later` call once, including those added by other `later` calls', () => {
    const owner = {};
    const twice = note('once only');
    clock.later(owner, twice);
    clock.later(owner, twice);
    clock.later(owner, () => clock.later(owner, note('inner')));
    pass(16);
    expect(log).toEqual(['once only', 'inner']);
  });

  it('continues from the last time when the device clock is set back', () => {
    let device = 5_000_000;
    clock = new Clock();
    clock.date = () => device;
    clock.begin();
    const start = clock.now;
    clock.once(30, clock, note('due'));
    for (const change of [16, -86_400_000, 16, -3_600_000, 16]) {
      device += change;
      clock.begin();
      clock.runTimers();
    }
    expect(clock.now - start).toBe(48);
    expect(clock.wallClock()).toBe(clock.now);
    expect(log).toEqual(['due']);
  });

  it('limits `delta` after a stall, or when the device clock is set forward', () => {
    pass(3000);
    expect([clock.delta, clock.now]).toEqual([100, time]);
  });

  it('leaves the time for which the page was hidden out of `delta`, but not out of `now`', () => {
    const owner = {};
    clock.once(500, owner, note('due meanwhile'));
    pass(16);
    time += 4;
    clock.pageHidden();
    time += 60_000;
    clock.pageShown();
    pass(12);
    expect(clock.delta).toBe(16);
    expect(clock.now).toBe(time);
    expect(log).toEqual(['due meanwhile']);
  });
});
