import { expect, test } from 'vitest';
import { CallbackList } from './callback-list';
import { EventBus } from './event-bus';
import { Delegate1, Delegate2 } from './receiver-delegate';
import { type State, StateMachine } from './state-machine';
import { Event1 } from './typed-event';

test('listeners may remove themselves and each other during a broadcast', () => {
  const heard: string[] = [];
  const once = () => {
    heard.push('once');
    EventBus.RemoveListener(9, once);
  };
  const removesC = () => {
    heard.push('b');
    EventBus.RemoveListener(9, c);
    EventBus.AddListener(9, added);
  };
  const c = () => heard.push('c');
  const added = () => heard.push('added');
  const last = (value: unknown) => heard.push(`last ${value}`);
  for (const listener of [once, removesC, c, c, last]) EventBus.AddListener(9, listener);
  EventBus.BroadCast(9, 1);
  expect(heard).toEqual(['once', 'b', 'last 1', 'added']);
  for (const listener of [removesC, last, added]) EventBus.RemoveListener(9, listener);
  expect(EventBus._m.has(9)).toBe(false);
  EventBus.BroadCast(9);
  expect(heard).toHaveLength(4);
});

test('a callback list skips empty entries', () => {
  const heard: unknown[] = [];
  const list = new CallbackList();
  list.add(null);
  list.add((value) => heard.push(value));
  list.run('value');
  expect(heard).toEqual(['value']);
});

test('the state machine exits a state before it enters the next one, even if both are the same', () => {
  const log: string[] = [];
  class Named implements State<string> {
    constructor(private readonly name: string) {}
    Enter = (owner: string) => log.push(`${owner} enters ${this.name}`);
    Execute = () => log.push(this.name);
    LateExecute = () => log.push(`late ${this.name}`);
    Exit = () => log.push(`leaves ${this.name}`);
  }
  class Other extends Named {}
  const [a, b, global] = [new Named('a'), new Other('b'), new Named('global')];
  const machine = new StateMachine('o');
  machine.ChangeState(a);
  machine.ChangeState(b);
  machine.RevertToPreViousState();
  expect(machine.getPreviousState()).toBe(b);
  machine.ChangeState(a);
  machine.ChangeState(null);
  expect(log).toEqual([
    'o enters a',
    'leaves a',
    'o enters b',
    'leaves b',
    'o enters a',
    'leaves a',
    'o enters a',
  ]);
  log.length = 0;
  machine.SetGlobalState(global);
  machine.SetCurrentState(b);
  machine.Update();
  machine.LateUpdate();
  expect(log).toEqual(['global', 'b', 'late global', 'late b']);
  expect(machine.isInState(new Other('x'))).toBe(true);
  expect(machine.isInState(a)).toBe(false);
});

test('calls the listeners grouped by receiver, with a fixed number of arguments', () => {
  const event = new Event1<number>();
  const seen: string[] = [];
  const hear = (name: string) =>
    function (this: unknown, ...args: unknown[]) {
      seen.push(`${name} ${this === a ? 'a' : 'b'} ${args}`);
    };
  const a = {};
  const b = {};
  const twice = hear('twice');
  event.add(a, twice);
  event.add(a, twice);
  event.add(b, hear('other'));
  event.add(a, hear('late'), ['extra']);
  (event.Invoke as (...args: number[]) => void)(1, 2, 3);
  expect(seen).toEqual(['twice a 1', 'twice a 1', 'late a 1', 'other b 1']);
  seen.length = 0;
  event.del(a, twice);
  event.Invoke(4);
  expect(seen).toEqual(['late a 4', 'other b 4']);
  event.del(null);
  expect(event._d.exe(1)).toBeUndefined();
});

test('lets a listener add and remove others during the call', () => {
  const d = new Delegate2<number, number>();
  const [a, b, c] = [{}, {}, {}];
  const seen: string[] = [];
  const gone = () => seen.push('gone');
  const stay = () => seen.push('stay');
  d.add(a, () => {
    seen.push('first');
    d.del(a, gone);
    d.del(b);
    d.add(a, stay);
    d.add(c, stay);
  });
  d.add(a, gone);
  d.add(b, gone);
  d.exe(1, 2);
  expect(seen).toEqual(['first', 'stay']);
  Delegate1.delFrom(a, d);
  seen.length = 0;
  expect(d.exe(1, 2)).toBe(1);
});

test('a listener that re-adds itself is not called again in the same call', () => {
  const heard: string[] = [];
  const again = () => {
    heard.push('again');
    EventBus.RemoveListener(9, again);
    EventBus.AddListener(9, again);
  };
  const other = () => heard.push('other');
  for (const listener of [again, other, other]) EventBus.AddListener(9, listener);
  EventBus.BroadCast(9);
  EventBus.BroadCast(9);
  expect(heard).toEqual(['again', 'other', 'other', 'other', 'other', 'again']);

  heard.length = 0;
  const event = new Event1<number>();
  const [a, b] = [{}, {}];
  const renew = (value: number) => {
    heard.push(`renew ${value}`);
    event.del(a);
    event.add(a, renew);
    if (value === 1) event.Invoke(2);
  };
  event.add(a, renew);
  event.add(b, (value) => heard.push(`b ${value}`));
  event.Invoke(1);
  expect(heard).toEqual(['renew 1', 'b 2', 'renew 2', 'b 1']);
});
