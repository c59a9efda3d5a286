import { afterEach, beforeEach, expect, it } from 'vitest';
import { Node3D } from '../../scene3d';
import { RigCore } from '../core/rig-core';
import type { FramingTransposer } from '../stages/framing-transposer';
import { TargetGroup } from '../targets/target-group';
import { TestScene } from '../testing/test-scenes';
import { VirtualCamera } from './virtual-camera';

let stage: TestScene;
beforeEach(() => {
  stage = new TestScene('home');
  RigCore.ForcedDeltaTime = 0.02;
});
afterEach(() => stage.close());

it.each<[string, (camera: VirtualCamera) => void]>([
  [
    'the caches of the stages are cleared',
    (camera) => {
      const [body, aim] = camera.GetComponentPipeline();
      body.UpdateFollowTargetCache();
      aim.RefreshLookAtCache();
    },
  ],
  [
    'the target is removed and set again',
    (camera) => {
      camera.Follow = camera.LookAt = null;
      stage.frame();
      camera.Follow = camera.LookAt = stage.target;
    },
  ],
])('finds a group that was added to the target later, once %s', (_, lookAgain) => {
  const camera = stage.addShot({ type: 'CiFT' }, { type: 'CiCo' });
  camera.Follow = camera.LookAt = stage.target;
  const [body, aim] = camera.GetComponentPipeline();
  const found = () => [body.FollowGroup !== null, aim.LookAtGroup !== null];
  stage.frame();
  stage.target.addComponent(TargetGroup);
  expect(found()).toEqual([false, false]);
  lookAgain(camera);
  expect(found()).toEqual([true, true]);
});

it('follows the node of a target after the camera component on it was destroyed', () => {
  const followed = stage.target.addComponent(VirtualCamera);
  const camera = stage.addShot({ type: 'CiLockOn' }, { type: 'CiLookOn' });
  const ahead = stage.scene.addChild(new Node3D());
  const seen = ahead.addComponent(VirtualCamera);
  camera.Follow = stage.target;
  camera.LookAt = ahead;
  stage.frame();
  followed.destroy();
  seen.destroy();
  stage.target.transform.localPositionX = 7;
  ahead.transform.localPositionX = 9;
  stage.frame();
  expect([stage.place[0], camera.State.ReferenceLookAt.x]).toEqual([7, 9]);
});

it('does not count the jump to a new target as movement if the camera went live without a target', () => {
  const camera = stage.addShot({ type: 'CiFT', m_LookaheadTime: 0.5 });
  const next = stage.scene.addChild(new Node3D());
  next.transform.localPositionX = 50;
  camera.Follow = stage.target;
  stage.frame();
  camera.owner.active = false;
  stage.frame();
  stage.target.destroy();
  camera.owner.active = true;
  stage.frame();
  camera.Follow = next;
  stage.frame();
  const [framing] = camera.GetComponentPipeline() as FramingTransposer[];
  expect(framing.m_FramedPoint.x).toBe(50);
});
