import { expect, test, vi } from 'vitest';
import { EventDispatcher, Vec3 } from '../../engine';
import * as W from '../../framework';
import { Node3D } from '../../scene3d';
import { BaseState } from './base-state';
import { GameData } from './game-data';
import { Utils } from './utils';

test.each([
  [0, '00:00'],
  [5678, '05:67'],
  [61234, '01:01:23'],
  [3723450, '01:02:03:45'],
  [360000000, '00:00:00:00'],
])('%d ms are shown as %s', (ms, text) => {
  expect(Utils.time2Countdown(ms)).toBe(text);
});

test('characters above figures have their materials', () => {
  expect(['7', 'k', '-', '+'].map(GameData.getMatByStr)).toEqual([5407, 5410, 5411, undefined]);
  const tower = [GameData.getTowerMatByStr('3'), GameData.getTowerMatByStr('3', false)];
  expect([...tower, GameData.getTowerMatByStr('x', false)]).toEqual([5503, 5513, 5522]);
});

test('a state machine refuses changes that its rules or the filter forbid', () => {
  const state = () =>
    class extends BaseState<object> {
      static readonly instance = new this();
    };
  const [Rest, Run, Fall] = [state(), state(), state()];
  const machine = new W.StateMachine<object>({});
  machine.SetCurrentState(Rest.instance);
  const tired = vi.fn((_target: unknown) => true);
  Utils.bindState(
    machine,
    'soldier',
    [
      [Rest, [Run]],
      [Run, null, [Rest]],
      [Fall, []],
    ],
    tired,
  );
  const go = ({ instance }: typeof Rest) => {
    machine.ChangeState(instance);
    return machine.m_pCurrentState;
  };
  expect([go(Fall), go(Run), go(Rest)]).toEqual([Rest.instance, Run.instance, Run.instance]);
  tired.mockReturnValueOnce(false);
  expect([go(Fall), go(Fall), go(Run)]).toEqual([Run.instance, Fall.instance, Fall.instance]);
});

test('angles and points', () => {
  const [a, b] = [new Vec3(0, 0, 0), new Vec3(4, 0, 0)];
  expect([Utils.center(a, b, 0).x, Utils.center(a, b, 0.25).x, Utils.center(a, b, -1)]).toEqual([2, 1, a]);
  expect(Utils.shiftEuler(new Vec3(350, -190, 90))).toMatchObject({ x: -10, y: 170, z: 90 });
  expect([Utils.lerp(a, b, 3), a.x, Utils.lerp(a, b, 3), a.x]).toEqual([false, 3, true, 4]);
  expect(Utils.angleY(new Vec3(1, 9, 0), new Vec3(0, -3, 1))).toBeCloseTo(90);
  expect(Utils.projectDistance(new Vec3(3, 4, 0), Vec3.Z, Vec3.BK)).toBeCloseTo(0);
  expect(Utils.meshTiling(5, 2, 4)).toMatchObject({ x: 0.25, y: 0.5, z: 0.25, w: 0 });
});

test('a node can be turned to look at a point, even if its parent is rotated', () => {
  const parent = new Node3D();
  const { transform } = parent.addChild(new Node3D());
  parent.transform.rotationEuler = new Vec3(20, 70, 0);
  transform.localPosition = new Vec3(1, 2, 3);
  const target = new Vec3(-4, 5, 9);
  const way = new Vec3();
  Vec3.subtract(target, transform.position, way);
  const missed = () => Utils.angle(transform.getForward(new Vec3()), way);
  transform.rotation = Utils.lookAtRotation(transform, target);
  expect(missed()).toBeCloseTo(0, 1);
  transform.localRotation = Utils.lookAtLocalRotation(transform, target);
  expect(missed()).toBeCloseTo(0, 1);
  transform.localRotationEuler = Utils.lookAtLocalEuler(transform, target);
  expect(missed()).toBeCloseTo(0, 1);
});

test('tasks run one after the other, or at the same time', async () => {
  const seen: string[] = [];
  const task = (name: string) =>
    [
      seen,
      (done: () => void) => {
        seen.push(`${name} starts`);
        setImmediate(() => {
          seen.push(`${name} ends`);
          done();
        });
      },
    ] as const;
  await Utils.toSync([task('a'), task('b')]);
  expect(seen.splice(0)).toEqual(['a starts', 'a ends', 'b starts', 'b ends']);
  await Utils.toAsyn([task('a'), task('b')]);
  expect(seen).toEqual(['a starts', 'b starts', 'a ends', 'b ends']);
});

test('listens to those events for which the target has a method of the same name', () => {
  const events = new EventDispatcher();
  const shop = { bought: 0, buy: () => void shop.bought++ };
  Utils.binding(events, shop, { Buy: 'buy', Sell: 'sell' });
  events.fire('buy');
  expect([shop.bought, events.has('sell')]).toEqual([1, false]);
});
