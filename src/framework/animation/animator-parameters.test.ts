import { beforeEach, expect, test } from 'vitest';
import { clock } from '../../engine';
import { holdClock, passTime } from '../../engine/testing/held-clock';
import { Animator, Component, Node3D, type PoseSet } from '../../scene3d';
import { FrameworkScene } from '../scenes/framework-scene';
import { AnimatorParameters } from './animator-parameters';
import type { Transition } from './transition';

holdClock();

const clips = { idle: true, run: true, hit: false, fall: false };
let scene: FrameworkScene;
let animator: Animator;
let rules: AnimatorParameters;

beforeEach(() => {
  scene = new FrameworkScene();
  const figure = scene.addChild(new Node3D());
  animator = figure.addComponent(Animator);
  const clip = (name: keyof typeof clips) => ({ name, length: 1, frames: 2, row: 0, loop: clips[name] });
  animator.poses = { clip } as unknown as PoseSet;
  animator.states = Object.keys(clips).map((name) => ({ name, clip: name }));
  animator.play('idle');
  rules = figure.addComponent(AnimatorParameters);
  rules._parse({
    type: '',
    p: { speed: 0, hit: 0 },
    r: ['hit'],
    t: [
      {
        idle: [
          { ps: [['speed', 1, 0.5]], p: [0, 0, 0, 0, 0], d: 'run' },
          { ps: [['speed', 1, 0.1]], p: [0, 0, 0, 0, 0], d: 'fall' },
          { ps: [['hit', 0, 1]], p: [0, 0, 0, 0.2, 0.5], d: 'hit' },
        ],
        run: [{ ps: [['speed', -1, 0.5]], p: [0, 1, 0, 0, 0], d: 'idle' }],
        hit: [{ ps: [], p: [0, 1, 0, 0, 0], d: 'idle' }],
        fall: [{ ps: [['hit', 0, 1]], p: [0, 0, 0, 0, 0.5], d: 'fall' }],
      },
    ],
  });
});

function play(frames = 1): string {
  for (let i = 0; i < frames; i++) {
    passTime(100);
    scene.update();
  }
  return animator.state;
}

test('follows the first transition whose conditions are met; some wait for the end of the clip', () => {
  rules.setP('speed', 0.5);
  rules.setP('nothing', 1);
  expect([play(), rules.getP('nothing')]).toEqual(['fall', undefined]);
  animator.play('idle');
  animator.advance(1);
  rules.setP('speed', 0.6);
  expect(play()).toBe('run');
  play(3);
  rules.setP('speed', 0.4);
  expect([play(6), play(2)]).toEqual(['run', 'idle']);
});

test('a trigger is set for one frame, whether a timer or an update sets it, or two calls in a row', () => {
  let seen = 0;
  class Watch extends Component {
    override onLateUpdate(): void {
      seen += rules.getP('hit')!;
    }
  }
  class Setter extends Component {
    override onUpdate(): void {
      rules.setT('hit');
      this.enabled = false;
    }
  }
  animator.enabled = false;
  animator.play('fall');
  rules.owner.addComponent(Watch);
  clock.nextFrame(rules, () => rules.setT('hit'));
  play(3);
  expect(seen).toBe(1);
  const setter = rules.owner.addComponent(Setter);
  play();
  setter.enabled = true;
  play(3);
  expect(seen).toBe(3);
  rules.setT('speed');
  expect(rules.getP('speed')).toBe(0);
});

test('a transition from a state to itself restarts the clip', () => {
  animator.play('fall');
  play(2);
  expect(rules.nt()).toBeCloseTo(0.2);
  rules.setT('hit');
  play();
  expect(rules.nt()).toBe(0.5);
});

test('a clip can start part-way; a figure that is enabled again starts from the beginning', () => {
  rules.setT('hit');
  expect(play()).toBe('hit');
  expect(rules.nt()).toBe(0.5);
  expect([play(4), play(2)]).toEqual(['hit', 'idle']);
  rules.setP('speed', 1);
  play();
  rules.owner.active = false;
  rules.owner.active = true;
  expect([animator.state, rules.getP('speed'), play()]).toEqual(['idle', 0, 'idle']);
});

test('a looping clip that starts part-way ends its first loop in time', () => {
  rules.setP('speed', 1);
  animator.enter('run', 0, 0.5);
  play();
  rules.setP('speed', 0);
  expect(rules.nt()).toBeCloseTo(0.6);
  expect([play(3), play(2)]).toEqual(['run', 'idle']);
});

test('transitions may be added before the animator; conditions on unknown parameters are never met', () => {
  const figure = scene.addChild(new Node3D());
  const early = figure.addComponent(AnimatorParameters);
  const to = (d: string, ps: Transition['ps']): Transition => ({ ps, p: [0, 0, 0, 0, 0], d });
  early._parse({ type: '', p: {}, t: [{ idle: [to('run', [['lost', -1, 5]]), to('fall', [])] }] });
  play();
  const late = figure.addComponent(Animator);
  late.poses = animator.poses;
  late.states = animator.states;
  late.play('idle');
  play();
  expect(late.state).toBe('fall');
});
