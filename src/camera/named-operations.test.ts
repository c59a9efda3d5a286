import { expect, it } from 'vitest';
import { Vec3 } from '../engine';
import * as W from '../framework';
import { Node3D } from '../scene3d';
import * as C from './index';

const on = <T extends object>(type: new () => T) => new Node3D().addComponent(type as never) as unknown as T;

it('framing', () => {
  const stage = on(C.CiFT);
  const rect = new W.Rect(0.25, 0.25, 0.5, 0.5);
  stage.ScreenToOrtho(rect, 2, 2, rect);
  expect([rect.xMin, rect.xMax, rect.yMin, rect.yMax]).toEqual([-2, 2, -1, 1]);
  const out = new W.Vec3();
  stage.OutsideOffset({ x: 3, y: -2 }, rect, out);
  expect([out.x, out.y, out.z]).toEqual([1, -1, 0]);
  expect(
    [0, 1, 2].map((mode) => {
      stage.m_GroupFramingMode = mode;
      return stage.GetTargetHeight(new Vec3(4, 1, 0));
    }),
  ).toEqual([4, 1, 4]);
});
it('composer', () => {
  const stage = on(C.CiCo);
  const band = new W.Rect(0, 0.4, 1, 0.2);
  expect(stage.KeepBandOffPoles(band, new Vec3(0, -1, 0), W.Vec3.UP, 60)).toBe(true);
  expect([band.yMin, band.yMax]).toEqual([expect.closeTo(31 / 60), expect.closeTo(0.6)]);
  band.Set(0, 0.4, 1, 0.2);
  expect(stage.KeepBandOffPoles(band, new Vec3(0, 1, 0), W.Vec3.UP, 60)).toBe(true);
  expect([band.yMin, band.yMax]).toEqual([expect.closeTo(0.4), expect.closeTo(29 / 60)]);
  expect(stage.KeepBandOffPoles(band, new Vec3(0, 0, 1), W.Vec3.UP, 60)).toBe(false);
  const p = stage.TrackLookAtPoint(new Vec3(1, 2, 3), W.Vec3.UP, 0.1);
  expect([p.x, p.y, p.z]).toEqual([1, 2, 3]);
  const state = new C.CameraState();
  const q = new W.Quat();
  stage.RotateToScreenBounds(state, new W.Rect(0.5, 0.5, 0, 0), new Vec3(1, 0, 1), q, 60, 60, -1);
  const d = new W.Vec3();
  W.Vec3.transformQuat(W.Vec3.FW, q, d);
  expect(d.x).toBeCloseTo(Math.SQRT1_2);
});
it('brain', () => {
  const brain = on(C.CiBr);
  expect(brain.FrameSlotOf(7)).toBe(1);
  expect([
    brain.PushCameraOverride(-1, null, null, 0, 0.5),
    brain.FrameSlotOf(8),
    brain.FrameSlotOf(7),
  ]).toEqual([8, 2, 1]);
  C.CiC.ForcedDeltaTime = 0.02;
  expect([brain.BrainDeltaSeconds(true), brain.BrainDeltaSeconds(false)]).toEqual([0.02, 0.02]);
  C.CiC.ForcedDeltaTime = -1;
});
it('slots', () => {
  const state = new C.CameraState();
  expect([state.mCustom0, state.m_CustomOverflow]).toEqual([{ m_Custom: null, m_Weight: 0 }, null]);
  const things = [1, 2, 3, 4, 5].map((n) => ({ n }));
  for (const m_Custom of things) state.MergeCustomBlendable({ m_Custom, m_Weight: 1 });
  expect([state.mCustom0.m_Custom, state.mCustom3.m_Custom, state.m_CustomOverflow!.length]).toEqual([
    things[0],
    things[3],
    1,
  ]);
});
