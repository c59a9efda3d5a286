import { expect, test } from 'vitest';
import { Animator, Node3D, type PoseSet, Scene3D } from '../../scene3d';
import { ClipProgress } from './clip-progress';

test.each([true, false])('the play count of a clip goes on past 1 (looping: %s)', (loop) => {
  const clip = { name: 'run', length: 2, frames: 2, row: 0, loop };
  const animator = new Scene3D().addChild(new Node3D()).addComponent(Animator);
  animator.poses = { clip: () => clip } as unknown as PoseSet;
  animator.states = [{ name: 'run', clip: 'run' }];
  animator.play('run');
  const passed = [1, 0.99, 0.21, 0.8].map((seconds) => {
    animator.advance(seconds);
    return [animator.normalizedTime, ClipProgress.passed(animator)];
  });
  expect(passed).toEqual([
    [0.5, false],
    [0.995, true],
    [1.1, false],
    [1.5, true],
  ]);
});
