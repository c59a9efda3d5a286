import { expect, it } from 'vitest';
import { BlendDefinition } from '../blend/blend-definition';
import { FixedStateCamera } from '../blend/fixed-state-camera';
import { CameraState } from '../state/camera-state';
import { makeBlend } from './make-blend';

function still(x: number): FixedStateCamera {
  const state = new CameraState();
  state.RawPosition.x = x;
  return new FixedStateCamera(state, `at ${x}`);
}

const [a, b] = [still(0), still(8)];
const slow = new BlendDefinition(6, 2);

it('reverses a blend in the time that it has run so far, without changing the definition', () => {
  const there = makeBlend(a.State, a, b, slow, null)!;
  there.TimeInBlend = 0.5;
  const back = makeBlend(a.State, b, a, slow, there)!;
  expect(back.Duration).toBe(0.5);
  expect(slow.m_Time).toBe(2);
  expect(makeBlend(a.State, b, still(3), slow, there)!.Duration).toBe(2);

  const out = new CameraState();
  back.UpdateCameraState({ x: 0, y: 1, z: 0 }, 0);
  back.State(out);
  expect(out.RawPosition.x).toBeCloseTo(2);
});

it('starts from a copy of the current shot if there is no camera to start from', () => {
  const shown = still(4).State;
  const blend = makeBlend(shown, null, b, slow, null)!;
  blend.TimeInBlend = 1;
  blend.State(shown);
  blend.State(shown);
  expect(shown.RawPosition.x).toBe(6);
});

it('returns null for a cut', () => {
  expect(makeBlend(a.State, a, b, new BlendDefinition(0, 2), null)).toBeNull();
  expect(makeBlend(a.State, a, b, new BlendDefinition(1, 0), null)).toBeNull();
  expect(makeBlend(a.State, null, null, slow, null)).toBeNull();
});
