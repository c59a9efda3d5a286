import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import * as W from '../../framework';
import { RigCore } from '../core/rig-core';
import { RotationGeometry } from '../geometry/rotation-geometry';
import { TestScene } from '../testing/test-scenes';
import { VirtualCamera } from '../virtual-camera/virtual-camera';

let stage: TestScene;
beforeEach(() => {
  stage = new TestScene('tower');
  RigCore.ForcedDeltaTime = 0.02;
  stage.target.transform.position = new Vec3(10, 1, 20);
  const turn = new W.Quat();
  RotationGeometry.AngleAxis(W.Vec3.UP, 90, turn);
  stage.target.transform.rotation = turn;
});
afterEach(() => stage.close());

const round = (v: { x: number; y: number; z: number }) =>
  [v.x, v.y, v.z].map((value) => Math.round(value * 1000) / 1000 + 0);

function look(camera: VirtualCamera): number[] {
  const view = new W.Vec3();
  W.Vec3.transformQuat(W.Vec3.FW, camera.State.RawOrientation, view);
  return round(view);
}

const overTheShoulder = {
  type: 'CiShoulder',
  ShoulderOffset: { x: 0.5, y: -0.4, z: 0 },
  CameraDistance: 3,
};

it.each([
  // stage, expected position and view direction of the camera for a target at (10, 1, 20) that looks along +x
  [{ type: 'CiLockOn' }, [10, 1, 20], [0, 0, 1]],
  [{ type: 'CiLookOn' }, [0, 0, 0], [0.447, 0.045, 0.894]],
  [{ type: 'CiSFT' }, [0, 0, 0], [1, 0, 0]],
  [overTheShoulder, [7, 1, 20.5], [1, 0, 0]],
  [{ ...overTheShoulder, CameraSide: 0 }, [7, 1, 19.5], [1, 0, 0]],
  [{ ...overTheShoulder, CameraSide: 0.5, VerticalArmLength: 1.4 }, [7, 2, 20], [1, 0, 0]],
])('%o puts the camera at the expected position and view direction', (record, place, view) => {
  const read = stage.addShot(record);
  const camera = stage.scene.addChild(read.owner.clone()).getComponent(VirtualCamera)!;
  camera.Follow = stage.target;
  camera.LookAt = stage.target;
  stage.frames(2);
  expect(look(camera)).toEqual(view);
  expect(round(stage.camera.transform.position)).toEqual(place);
});

it('applies its damping time to position and rotation', () => {
  const camera = stage.addShot({ type: 'CiLockOn', m_Damping: 1 }, { type: 'CiSFT', m_Damping: 1 });
  stage.frame();
  camera.Follow = stage.target;
  stage.frames(50);
  expect(camera.State.RawPosition.x).toBeCloseTo(9.9, 1);
  expect(look(camera)[2]).toBeCloseTo(Math.sin(0.9 * (Math.PI / 180)), 2);
});

it('looks straight up at a target above, and keeps its rotation if it is at the target', () => {
  const camera = stage.addShot({ type: 'CiLookOn' });
  camera.LookAt = stage.target;
  stage.target.transform.position = new Vec3(0, 5, 0);
  stage.frame();
  expect(look(camera)).toEqual([0, 1, 0]);
  stage.target.transform.position = new Vec3(0, 0, 0);
  stage.frame();
  expect(look(camera)).toEqual([0, 1, 0]);
});

it('lets the over-the-shoulder camera lag behind a jump of the target and catch up', () => {
  const camera = stage.addShot({ ...overTheShoulder, FollowDamping: { x: 1, y: 1, z: 1 } });
  camera.Follow = stage.target;
  stage.frames(2);
  stage.target.transform.position = new Vec3(12, 1, 24);
  stage.frames(25);
  // After half of the damping time, a tenth of the way is left, both along the view direction and sideways.
  expect(round(camera.State.RawPosition)).toEqual([9 - 0.2, 1, 24.5 - 0.4]);
  stage.frames(75);
  expect(camera.State.RawPosition.x).toBeCloseTo(9, 2);
});
