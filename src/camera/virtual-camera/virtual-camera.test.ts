import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import { Node3D } from '../../scene3d';
import { RigCore } from '../core/rig-core';
import { Composer } from '../stages/composer';
import { FramingTransposer } from '../stages/framing-transposer';
import { LockOn } from '../stages/lock-on';
import { LookOn } from '../stages/look-on';
import { BlendHint } from '../state/blend-hint';
import type { CameraState } from '../state/camera-state';
import { TestScene } from '../testing/test-scenes';
import { PipelineMarker } from './pipeline-marker';
import { Stage, StageComponent } from './stage-component';
import { VirtualCamera } from './virtual-camera';

let stage: TestScene;
beforeEach(() => {
  stage = new TestScene('home');
});
afterEach(() => stage.close());

function addCamera(parent: Node3D): VirtualCamera {
  const node = new Node3D();
  node.transform.localPosition = new Vec3(7, 8, 9);
  return parent.addChild(node).addComponent(VirtualCamera) as VirtualCamera;
}

it('creates the node for its stages if it has none, and without stages shows the pose of its own node', () => {
  const camera = addCamera(stage.scene);
  stage.frame();
  expect(camera.owner.getChildByName('cm')?.getComponent(PipelineMarker)).not.toBeNull();
  expect(stage.place).toEqual([7, 8, 9]);

  const framing = camera.AddStageComponent(FramingTransposer);
  camera.Follow = stage.target;
  stage.frames(2);
  expect(stage.place[0]).toBeLessThan(7);
  const replacing = camera.AddStageComponent(FramingTransposer);
  expect(camera.GetComponentPipeline()).toEqual([replacing]);
  expect(framing.enabled).toBe(false);

  camera.RemovePipelineNodes();
  expect(camera.GetComponentPipeline()).toEqual([]);
  expect(camera.owner.children).toEqual([camera.PipelineNode()]);
});

it('runs the stages in their order, whatever the order in the file', () => {
  const stages = stage.virtual(1).GetComponentPipeline();
  expect(stages.map((component) => component.constructor)).toEqual([FramingTransposer, Composer]);
});

it('runs only the first of two components for the same stage, and then the later stages', () => {
  const camera = stage.addShot(
    { type: 'CiFT' },
    { type: 'CiFT', m_CameraDistance: 50 },
    { type: 'CiLookOn' },
  );
  camera.Follow = camera.LookAt = stage.target;
  stage.target.transform.position = new Vec3(0, 0, 30);
  camera.owner.transform.position = new Vec3(0, 9, 0);
  stage.frame();
  expect(stage.place[2]).toBeCloseTo(20);
  stage.target.transform.position = new Vec3(20, 0, 30);
  stage.frame();
  expect(stage.camera.transform.getForward(new Vec3()).x).toBeGreaterThan(0.1);
});

/** Places the camera ten units behind its target, against the view direction. */
class Behind extends StageComponent {
  readonly Stage = Stage.Body;
  readonly IsValid = true;
  override readonly BodyAppliesAfterAim = true;

  MutateCameraState(state: CameraState): void {
    const away = new Vec3();
    Vec3.transformQuat(new Vec3(0, 0, -10), state.RawOrientation, away);
    this.FollowTargetPosition(state.RawPosition);
    Vec3.add(state.RawPosition, away, state.RawPosition);
  }
}

it('runs a body stage that needs the rotation after the aim stage', () => {
  const camera = stage.addShot({ type: 'CiSFT' });
  camera.AddStageComponent(Behind);
  camera.Follow = stage.target;
  stage.target.transform.rotationEuler = new Vec3(0, 90, 0);
  stage.frame();
  expect(stage.place[0]).toBeCloseTo(-10);
});

it('adds the missing stages to cameras of old scene files, but only after ApplyStreamingVersion', () => {
  const old = { m_StreamingVersion: 20160101, m_LegacyBlendHint: 2 };
  const cameras = [new Node3D(), new Node3D()].map((node) => node.addComponent(VirtualCamera));
  for (const camera of cameras) {
    camera._parse(old);
    camera.Follow = camera.LookAt = stage.target;
  }
  cameras[1].ApplyStreamingVersion();
  for (const camera of cameras) stage.scene.addChild(camera.owner);
  stage.frame();
  expect(cameras[0].GetComponentPipeline()).toEqual([]);
  const stages = cameras[1].GetComponentPipeline().map((component) => component.constructor);
  expect(stages).toEqual([LockOn, LookOn]);
  expect(cameras[1].State.BlendHint).toBe(BlendHint.CylindricalPosition);
});

it('uses the node that CreatePipelineOverride returns for its stages', () => {
  const made = new Node3D();
  made.addComponent(FramingTransposer);
  VirtualCamera.CreatePipelineOverride = { exe: (camera) => camera.owner.addChild(made) };
  const camera = addCamera(stage.scene);
  expect(camera.GetComponentPipeline()).toHaveLength(1);
  VirtualCamera.CreatePipelineOverride = null;
});

it('leaves the queue to its parent camera, and uses the targets of its parent', () => {
  const manager = stage.virtual(2);
  const managed = addCamera(manager.owner);
  manager.Follow = stage.target;
  expect(managed.ParentCamera).toBe(manager);
  expect(managed.Follow).toBe(stage.target);
  expect(RigCore.Instance.CameraAt(0)).toBe(manager);

  stage.scene.addChild(managed.owner);
  managed.ParentChanged();
  expect(managed.Follow).toBeNull();
  expect(RigCore.Instance.CameraAt(0)).toBe(managed);
  managed.owner.active = false;
  managed.RequeueCamera();
  expect(RigCore.Instance.CameraAt(0)).toBe(manager);
});

it('starts at the position of the previous camera if it inherits the position', () => {
  stage.show(0, 0);
  stage.frame();
  const before = stage.place;
  const next = stage.virtual(2);
  next.m_Transitions.m_InheritPosition = true;
  // Dead zones so large that the camera needn't move.
  const free = { m_DeadZoneWidth: 2, m_DeadZoneHeight: 2, m_DeadZoneDepth: 20 };
  Object.assign(next.GetComponentPipeline()[0], free);
  stage.show(2, 0);
  stage.frame();
  stage.place.forEach((value, axis) => {
    expect(value).toBeCloseTo(before[axis]);
  });
});

it('copies its settings to a clone', () => {
  const twin = stage.scene.getChildByName('CM')!.clone().getChildAt(0);
  const camera = twin.getComponent(VirtualCamera)!;
  const framing = twin.getChildAt(0).getComponent(FramingTransposer)!;
  expect(camera.m_Lens).toMatchObject({ NearClipPlane: 3, FieldOfView: 60 });
  expect(framing.m_CameraDistance).toBe(9.97236);
  expect(framing.m_TrackedObjectOffset).toMatchObject({ y: 4.4, z: -2.8 });
});
