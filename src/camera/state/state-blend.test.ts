import { expect, it } from 'vitest';
import * as W from '../../framework';
import { RotationGeometry } from '../geometry/rotation-geometry';
import { BlendHint } from './blend-hint';
import { CameraState } from './camera-state';

function shot(x: number, yaw: number, fieldOfView = 60, lookAt?: [number, number, number]): CameraState {
  const state = new CameraState();
  state.RawPosition.setValue(x, 0, 0);
  RotationGeometry.AngleAxis(W.Vec3.UP, yaw, state.RawOrientation);
  state.Lens.FieldOfView = fieldOfView;
  if (lookAt) state.ReferenceLookAt.setValue(...lookAt);
  return state;
}

function blend(a: CameraState, b: CameraState, t: number, out = new CameraState()): CameraState {
  CameraState.Lerp(a, b, t, out);
  return out;
}

/** Yaw in degrees. */
function yaw(state: CameraState): number {
  const ahead = new W.Vec3();
  W.Vec3.transformQuat(W.Vec3.FW, state.RawOrientation, ahead);
  return (Math.atan2(ahead.x, ahead.z) * 180) / Math.PI;
}

it('interpolates position and rotation directly between shots without look-at points', () => {
  const out = blend(shot(0, 0), shot(4, 90), 0.25);
  expect(out.RawPosition.x).toBeCloseTo(1);
  expect(yaw(out)).toBeCloseTo(22.5);
  expect(out.HasLookAt).toBe(false);
});

it('keeps looking at the look-at point unless a shot has the hint AimIgnoresTarget', () => {
  const a = shot(-10, 45, 60, [0, 0, 10]);
  const b = shot(0, 0, 60, [0, 0, 10]);
  expect(yaw(blend(a, b, 0.5))).toBeCloseTo((Math.atan2(5, 10) * 180) / Math.PI);
  b.BlendHint = BlendHint.AimIgnoresTarget;
  expect(yaw(blend(a, b, 0.5))).toBeCloseTo(22.5);
});

it.each([0, 1])('equals the first or the second shot at t = %i', (t) => {
  // Neither camera looks straight at its look-at point.
  const ends = [shot(-10, 30, 60, [0, 0, 10]), shot(3, -20, 40, [0, 1, 12])];
  const out = blend(ends[0], ends[1], t);
  expect(yaw(out)).toBeCloseTo(yaw(ends[t]), 4);
  expect(out.Lens.FieldOfView).toBeCloseTo(ends[t].Lens.FieldOfView);
  expect(out.ReferenceLookAt.z).toBeCloseTo(ends[t].ReferenceLookAt.z);
});

it('interpolates the visible height evenly, and moves the look-at point in step with the field of view', () => {
  const out = blend(shot(0, 0, 60, [0, 0, 10]), shot(0, 0, 30, [10, 0, 0]), 0.5);
  expect(out.Lens.FieldOfView).toBeCloseTo(45.82, 2);
  expect(out.ReferenceLookAt.x).toBeCloseTo(4.726, 2);
});

it('takes a part that one shot skips from the other, and keeps a part that both skip', () => {
  const a = shot(0, 0, 60);
  const b = shot(4, 90, 30);
  a.BlendHint = BlendHint.SkipOrientation | BlendHint.SkipLens | BlendHint.SkipPosition;
  let out = blend(a, b, 0.1);
  expect([yaw(out), out.Lens.FieldOfView, out.RawPosition.x]).toEqual([expect.closeTo(90), 30, 4]);

  b.BlendHint = BlendHint.SkipOrientation;
  out = blend(a, b, 0.1, shot(0, 33));
  expect(yaw(out)).toBeCloseTo(33);
  expect(out.BlendHint).toBe(BlendHint.SkipOrientation);
  // Callers reuse `out` in every frame: it must not keep an old hint.
  expect(blend(a, shot(4, 90), 0.1, out).BlendHint).toBe(0);
});

it.each([
  [0, [5, 4, 5]],
  // Expected position: halfway round the look-at point, at the mean of the two distances from it.
  [BlendHint.SphericalPosition, [7.223, 5.234, 6.316]],
  [BlendHint.CylindricalPosition, [7.071, 4, 7.071]],
  [BlendHint.SphericalPosition | BlendHint.CylindricalPosition, [7.071, 4, 7.071]],
])('moves round the look-at point on the path of hint %i', (hint, place) => {
  const a = shot(10, 0, 60, [0, 0, 0]);
  const b = shot(0, 0, 60, [0, 0, 0]);
  a.RawPosition.y = 2;
  b.RawPosition.setValue(0, 6, 10);
  b.BlendHint = hint;
  const { x, y, z } = blend(a, b, 0.5).RawPosition;
  expect([x, y, z]).toEqual(place.map((value) => expect.closeTo(value, 2)));
});

it('moves the look-at point on an arc round the camera with the hint PivotAim', () => {
  const a = shot(0, 0, 60, [0, 0, 10]);
  const b = shot(0, 90, 60, [10, 0, 0]);
  expect(blend(a, b, 0.5).ReferenceLookAt.x).toBeCloseTo(5);
  a.BlendHint = BlendHint.PivotAim;
  expect(blend(a, b, 0.5).ReferenceLookAt.x).toBeCloseTo(Math.SQRT1_2 * 10);
});

it('weights the custom blendables by their shots, without adding up over repeated blends', () => {
  const [glow, rain] = [{}, {}];
  const a = shot(0, 0);
  const b = shot(1, 0);
  a.MergeCustomBlendable({ m_Custom: glow, m_Weight: 0.3 });
  a.MergeCustomBlendable({ m_Custom: glow, m_Weight: 0.5 });
  b.MergeCustomBlendable({ m_Custom: rain, m_Weight: 1 });
  b.MergeCustomBlendable({ m_Custom: glow, m_Weight: 0.4 });
  const out = new CameraState();
  for (let i = 0; i < 100; i++) blend(a, b, 0.25, out);
  expect(out.NumCustomBlendables).toBe(2);
  expect(out.GetCustomBlendable(0)).toEqual({ m_Custom: glow, m_Weight: expect.closeTo(0.7) });
  expect(out.GetCustomBlendable(out.FindCustomBlendable(rain)).m_Weight).toBe(0.25);
  expect(a.GetCustomBlendable(0).m_Weight).toBe(0.8);

  shot(0, 0).cloneTo(out);
  expect([out.NumCustomBlendables, out.FindCustomBlendable(glow)]).toEqual([0, -1]);
});

it('applies the roll of the lens to the final rotation, unless it is tiny', () => {
  const state = new CameraState();
  const final = new W.Quat();
  state.Lens.Dutch = 0.00005;
  state.FinalOrientation(final);
  expect(final.z).toBe(0);
  state.Lens.Dutch = 90;
  state.FinalOrientation(final);
  expect(final.z).toBeCloseTo(Math.SQRT1_2);
});

it('clamps a lens to values that can be rendered', () => {
  const { Lens } = new CameraState();
  Object.assign(Lens, { NearClipPlane: 0, FarClipPlane: 0, FieldOfView: 200 });
  Lens.Validate();
  expect(Lens).toMatchObject({ NearClipPlane: 0.001, FarClipPlane: 0.002, FieldOfView: 179 });
  Object.assign(Lens, { NearClipPlane: 0, Orthographic: true });
  Lens.Validate();
  expect(Lens.NearClipPlane).toBe(0);
});
