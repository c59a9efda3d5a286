import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import { Node3D } from '../../scene3d';
import { TestScene } from '../testing/test-scenes';
import type { VirtualCamera } from '../virtual-camera/virtual-camera';
import { RigCore } from './rig-core';
import { ClockKind, StandbyUpdate } from './update-filter';
import { UpdateTracker } from './update-tracker';

let stage: TestScene;
let cameras: VirtualCamera[];
let updates: [camera: number, deltaTime: number][];
beforeEach(() => {
  stage = new TestScene('tower');
  RigCore.ForcedDeltaTime = 0.016;
  updates = [];
  cameras = [0, 1, 2, 3].map((i) => stage.virtual(i));
  cameras.forEach((camera, i) => {
    const compute = camera.InternalUpdateCameraState;
    camera.InternalUpdateCameraState = (worldUp, deltaTime) => {
      updates.push([i, deltaTime]);
      compute.call(camera, worldUp, deltaTime);
    };
  });
});
afterEach(() => stage.close());

const queue = () => {
  const core = RigCore.Instance;
  return Array.from({ length: core.VirtualCameraCount }, (_, i) =>
    cameras.indexOf(core.CameraAt(i) as never),
  );
};

it('queues cameras by priority, with the last enabled first among equal ones', () => {
  expect(queue()).toEqual([3, 2, 1, 0]);
  cameras[1].m_Priority = 20;
  stage.frame();
  expect(queue()).toEqual([1, 3, 2, 0]);
  cameras[2].owner.active = false;
  expect(queue()).toEqual([1, 3, 0]);
  cameras[0].owner.active = false;
  cameras[0].owner.active = true;
  expect(queue()).toEqual([1, 0, 3]);
});

it('updates the live camera in every frame, and one of the others per frame in turn', () => {
  stage.frames(2);
  updates = [];
  stage.frames(4);
  const byFrame = updates.map(([camera]) => camera);
  expect(byFrame.filter((camera) => camera === 3)).toHaveLength(4);
  expect(byFrame.filter((camera) => camera !== 3).sort()).toEqual([0, 1, 2]);

  cameras[1].m_StandbyUpdate = StandbyUpdate.Never;
  cameras[0].m_StandbyUpdate = StandbyUpdate.Always;
  updates = [];
  stage.frames(4);
  expect(updates.filter(([camera]) => camera === 0)).toHaveLength(4);
  expect(updates.filter(([camera]) => camera === 1)).toHaveLength(0);
});

it('updates a camera once a frame on each clock, and makes up for missed frames in one step', () => {
  const core = RigCore.Instance;
  const refresh = () => {
    updates = [];
    core.RefreshCamera(cameras[3], Vec3.UP, 0.016);
    return updates;
  };
  stage.frames(3);
  expect(refresh()).toEqual([]);
  stage.brain.enabled = false;
  stage.frames(2);
  expect(refresh()).toEqual([[3, 0.032]]);
  expect(refresh()).toEqual([]);
  core.CurrentUpdateFilter = ClockKind.Fixed;
  expect(refresh()).toEqual([[3, 0.016]]);
  expect(refresh()).toEqual([]);
});

it('only shows virtual cameras on a layer that the engine camera draws', () => {
  cameras[3].owner.layer = 3;
  Object.assign(stage.camera, { cullingMask: 1 });
  stage.frame();
  expect(stage.brain.LiveCamera).toBe(cameras[2]);
});

it('finds out on which clock a target moves, and samples it only once at the same time', () => {
  const target = stage.scene.addChild(new Node3D());
  const moves = (times: number[]) => {
    for (const time of times) {
      RigCore.CurrentTimeOverride = time;
      target.transform.localPositionX += 1;
      UpdateTracker.OnUpdate(ClockKind.Fixed);
    }
    return UpdateTracker.PreferredClockOf(target);
  };
  expect(UpdateTracker.PreferredClockOf(target)).toBe(ClockKind.Late);
  stage.brain.enabled = false;
  stage.frame();
  expect([moves([5, 5, 5, 5, 5]), RigCore.CurrentTime]).toEqual([ClockKind.Late, 5]);
  expect(moves([6, 7, 8])).toBe(ClockKind.Fixed);
  RigCore.CurrentTimeOverride = -1;
});

it('never reads targets that were destroyed', () => {
  const target = stage.scene.addChild(new Node3D());
  cameras[3].Follow = target;
  stage.frame();
  target.destroy();
  Object.defineProperty(target, 'transform', {
    get() {
      throw new Error('read after the end');
    },
  });
  expect(() => stage.frames(2)).not.toThrow();
});
