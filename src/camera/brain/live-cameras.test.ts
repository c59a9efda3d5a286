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

/** The tower's fixed shots differ in x only: camera i stands at 1.7 i. */
const x = () => stage.place[0] / 1.7;
const next = () => {
  stage.frame();
  return x();
};

it('mixes a camera by hand into a running blend, and lets go of it', () => {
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

it('shows a solo camera alone, with a cut there and back, until it is gone', () => {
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

it('shows a camera that is switched after its turn still in the same frame, but no time passes', () => {
  stage.show(1, 0, null);
  stage.brain.UpdateAgain();
  expect(x()).toBeCloseTo(1);

  // This one was updated in the same frame, while it had no target yet.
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

it('lets blends go on by the function that it found when it started', () => {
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
  // Twice as far as the two hundredths of a second that a frame takes.
  expect([next(), next()]).toEqual([expect.closeTo(0.08), expect.closeTo(0.16)]);
});

it('asks the table of pairs for the blend, then the hook', () => {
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
