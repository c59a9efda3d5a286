import { expect, test } from 'vitest';
import { EventBus } from './event-bus';
import { type State, StateMachine } from './state-machine';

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

test('states are left before the next one is entered, the same one too', () => {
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
