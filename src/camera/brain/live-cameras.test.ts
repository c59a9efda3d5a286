import { afterEach, beforeEach, expect, it } from 'vitest';
import * as W from '../../framework';
import { BlendDefinition } from '../blend/blend-definition';
import { RigCore } from '../core/rig-core';
import { StandbyUpdate } from '../core/update-filter';
import { TestScene } from '../testing/test-scenes';
import { CameraBrain } from './camera-brain';
import type { CameraSwitch } from './camera-switch';

let stage: TestScene;
beforeEach(() => {
  stage = new TestScene('tower');
  RigCore.ForcedDeltaTime = 1 / 16;
  stage.show(0, 0, null);
  stage.frame();
});
afterEach(() => stage.close());

/**
 * Index of the shown camera, fractional during a blend: the tower scene's first cameras are 1.7 units apart along x.
 */
const x = () => stage.place[0] / 1.7;
const next = () => {
  stage.frame();
  return x();
};

it('mixes camera overrides into a running blend, until they are dropped', () => {
  const { brain } = stage;
  brain.m_DefaultBlend.m_Style = 6;
  stage.show(1, 0.5, null);
  const above = stage.virtual(2);
  const id = brain.PushCameraOverride(-1, null, above, 0, 0);
  expect(next()).toBeCloseTo(1 / 8);
  brain.PushCameraOverride(id, null, above, 0.5, 0);
  expect(next()).toBeCloseTo((2 / 8 + 2) / 2);
  expect([brain.LiveCamera, brain.IsBlending]).toEqual([above, true]);

  const second = brain.PushCameraOverride(-1, stage.virtual(0), null, 0.5, 0);
  expect(second).not.toBe(id);
  expect(next()).toBeCloseTo((3 / 8 + 2) / 4);
  brain.PushCameraOverride(second, stage.virtual(0), null, 1, 0);
  expect(next()).toBeCloseTo((4 / 8 + 2) / 2);
  brain.DropCameraOverride(second);

  brain.PushCameraOverride(id, null, above, 1, 0);
  expect(next()).toBeCloseTo(2);
  expect(brain.IsBlending).toBe(false);
  brain.DropCameraOverride(id);
  expect(next()).toBeCloseTo(6 / 8);
  expect(brain.LiveCamera).toBe(stage.virtual(1));
});

it('shows a solo camera alone until it is removed or destroyed, with a cut to it and back', () => {
  let cuts = 0;
  RigCore.CameraCutEvent.add(stage, () => cuts++);
  const solo = stage.addShot({ type: 'CiLockOn' });
  solo.owner.active = false;
  solo.Follow = stage.target;
  stage.target.transform.localPositionX = 17;
  CameraBrain.SoloCamera = solo;
  expect(next()).toBeCloseTo(10);
  stage.target.transform.localPositionX = 34;
  expect(next()).toBeCloseTo(20);
  expect(stage.brain.IsLive(solo)).toBe(true);
  CameraBrain.SoloCamera = null;
  expect(next()).toBeCloseTo(0);
  expect(cuts).toBe(2);

  CameraBrain.SoloCamera = solo;
  solo.owner.destroy();
  expect(next()).toBeCloseTo(0);
  expect(CameraBrain.SoloCamera).toBeNull();
  RigCore.CameraCutEvent.del(stage);
});

it('UpdateAgain shows a change of camera in the same frame, without advancing blends', () => {
  stage.show(1, 0, null);
  stage.brain.UpdateAgain();
  expect(x()).toBeCloseTo(1);

  // `late` is updated in the next frame, and only then gets its target: `UpdateAgain` must update it a second time.
  const late = stage.addShot({ type: 'CiFT' });
  late.m_Priority = 0;
  late.m_StandbyUpdate = StandbyUpdate.Always;
  stage.frame();
  late.m_Priority = 20;
  late.Follow = stage.target;
  stage.target.transform.localPositionX = 17;
  late.owner.active = false;
  late.owner.active = true;
  stage.brain.UpdateAgain();
  expect(x()).toBeCloseTo(10);

  stage.brain.m_DefaultBlend.m_Time = 0.5;
  late.owner.active = false;
  stage.frames(4);
  const before = x();
  stage.brain.UpdateAgain();
  expect(x()).toBe(before);
});

it('advances blends with the replaced function that it found at its start', () => {
  stage.close();
  W.Mem._j.c = (state, seconds) => {
    (state as CameraSwitch).blend.TimeInBlend += 2 * seconds;
  };
  stage = new TestScene('tower');
  stage.show(0, 0, null);
  stage.frame();
  W.Mem._j.c = null;
  stage.brain.m_DefaultBlend.m_Style = 6;
  stage.show(1, 0.5, null);
  // A frame of 0.02 seconds is 0.04 of the blend's 0.5 seconds. The function in `W.Mem._j.c` doubles that.
  expect([next(), next()]).toEqual([expect.closeTo(0.08), expect.closeTo(0.16)]);
});

it('takes the blend from the custom blends for the two cameras, then lets the hook replace it', () => {
  const [even, cut] = [new BlendDefinition(6, 1), new BlendDefinition()];
  const { brain } = stage;
  brain.m_CustomBlends = {
    BlendFor: (from, to, usual) => (`${from}>${to}` === 'CM vcam1>CM vcam2' ? even : usual),
  };
  const [first, second] = [stage.virtual(0), stage.virtual(1)];
  expect(brain.ChooseBlend(first, second)).toBe(even);
  expect(brain.ChooseBlend(second, first)).toBe(brain.m_DefaultBlend);
  expect(brain.ChooseBlend(null, null)).toBe(brain.m_DefaultBlend);
  RigCore.BlendChooserHook = (_from, _to, usual) => (usual === even ? cut : usual);
  expect(brain.ChooseBlend(first, second)).toBe(cut);
  RigCore.BlendChooserHook = null;
});
