import { expect, it } from 'vitest';
import { clock } from '../../engine';
import { Scene3D } from '../../scene3d';
import { CoroutineRunner } from './coroutine-runner';
import { CoroutineScript } from './coroutine-script';
import { GroupWait, LoadWait } from './load-wait';

function setUp() {
  const runner = new CoroutineRunner();
  const seen: string[] = [];
  /** Generator that logs each step and yields the given values in turn. */
  function* walk(name: string, ...waits: unknown[]) {
    for (const wait of waits) {
      seen.push(name);
      yield typeof wait === 'function' ? wait() : wait;
    }
    seen.push(`${name}.`);
  }
  const pass = (frame: number, seconds = 0) => {
    seen.length = 0;
    runner.UpdateAll(frame, seconds);
    return seen.join(' ');
  };
  return { runner, walk, pass };
}

it('waits for frames, seconds, coroutines and loads; runs the newest coroutine first', () => {
  const { runner, walk, pass } = setUp();
  const load = new LoadWait();
  const slow = runner.Start(walk('slow', 3));
  runner.Start(walk('time', 0.5));
  runner.Start(walk('after', slow));
  runner.Start(walk('load', load));
  runner.Start(walk('next', undefined, 0, 'text', {}));
  expect(pass(0, 10.2)).toBe('next load after time slow');
  expect(pass(1, 10.6)).toBe('next');
  expect(pass(2, 10.7)).toBe('next time.');
  load._finished = true;
  expect(pass(3, 10.8)).toBe('next load. slow.');
  expect(pass(4, 10.9)).toBe('next. after.');
  expect([runner.Has(), runner._m.size]).toEqual([false, 0]);
  expect([CoroutineRunner.WFmS(2000) % 1 > 0, CoroutineRunner.WFS(3) % 1 > 0]).toEqual([true, true]);
});

it('lets a coroutine start and stop others of the same runner', () => {
  const { runner, walk, pass } = setUp();
  runner.Start(walk('oldest', 1, 1, 1, 1));
  runner.Start(walk('stopped', 1, 1), 'key');
  runner.Start(
    walk('newest', 1, () => {
      runner.Start(walk('fresh', 1));
      runner.Stop('key');
    }),
  );
  expect(pass(1)).toBe('newest stopped oldest');
  expect(pass(2)).toBe('newest oldest');
  expect(pass(3)).toBe('fresh newest. oldest');
  runner.Start(walk('last', () => runner.StopAll()));
  expect(pass(4)).toBe('last');
  expect([pass(5), runner.Has()]).toEqual(['', false]);
});

it('stops the newer of two coroutines with the same key and resumes the one that waits for it', () => {
  const { runner, walk, pass } = setUp();
  runner.Start(walk('old', 1, 1, 1), 'key');
  const young = runner.Start(walk('young', 1, 1, 1), 'key');
  runner.Start(walk('waits', young));
  expect(pass(1)).toBe('waits young old');
  runner.Stop('key');
  expect(pass(2)).toBe('waits. old');
  runner.Stop('key');
  expect(pass(3)).toBe('old');
});

it('pauses while its component is disabled', () => {
  const scene = new Scene3D();
  const steps: number[] = [];
  class Walker extends CoroutineScript {
    *walk(from: number) {
      for (let i = from; ; i++) yield steps.push(i) && null;
    }
  }
  const walker = scene.addComponent(Walker);
  walker.startCo('walk', [5]);
  const frame = () => {
    clock.begin();
    CoroutineScript.runAll(scene);
  };
  frame();
  walker.enabled = false;
  frame();
  walker.enabled = true;
  frame();
  walker.stopCo('walk');
  frame();
  expect(steps).toEqual([5, 6]);
});

it('waits for a content group and still calls the callback in the options', () => {
  const caller = {
    heard: false,
    hear() {
      this.heard = true;
    },
  };
  expect(new GroupWait().exe('atlas', { caller, fcb: caller.hear }).finished).toBe(true);
  expect(caller.heard).toBe(true);
});
