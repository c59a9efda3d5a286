import { expect, it } from 'vitest';
import * as W from '../../framework';
import { BlendDefinition } from './blend-definition';
import { CameraBlend } from './camera-blend';
import { Damper } from './damper';

it.each([
  // style, blend weight after a quarter and after three quarters of the time
  [1, 0.156, 0.844],
  [2, 0.353, 0.909],
  [3, 0.091, 0.647],
  [4, 0.016, 0.422],
  [5, 0.578, 0.984],
  [6, 0.25, 0.75],
])('style %i has its own easing curve', (style, early, late) => {
  const curve = new BlendDefinition(style, 1).BlendCurve!;
  expect([curve.Evaluate(0.25), curve.Evaluate(0.75)]).toEqual([
    expect.closeTo(early, 3),
    expect.closeTo(late, 3),
  ]);
});

it.each([0, 8])('style %i is a cut', (style) => {
  expect(new BlendDefinition(style, 2).BlendCurve).toBeNull();
});

it('uses a custom curve for style 7, and copies it to a clone', () => {
  const definition = new BlendDefinition(7, 2);
  expect(definition.BlendCurve?.Evaluate(0.25)).toBeCloseTo(0.156, 3);
  definition.m_CustomCurve = W.AniCu.Constant(0, 1, 0.5);
  const copy = new BlendDefinition();
  definition.cloneTo(copy);
  expect(copy.BlendCurve?.Evaluate(0.25)).toBe(0.5);
});

it('a blend without cameras is complete', () => {
  const curve = new BlendDefinition(6).BlendCurve;
  expect(new CameraBlend(null, null, curve, 2, 1).BlendWeight).toBe(1);
});

it('applies 99 % of an offset within the damping time', () => {
  expect(Damper.DampNNN(5, 1, 1)).toBeCloseTo(4.95);
  expect(Damper.DampNNN(5, 0, 0.016)).toBe(5);
  expect(Damper.DampNNN(5, 1, 0)).toBe(0);
  expect(Damper.DampNNN(0.00005, 1, 0.016)).toBe(0.00005);
  const rest = Damper.Damp(new W.Vec3(1, 1, 1), new W.Vec3(0, 1, 2), 1);
  expect(rest).toMatchObject({ x: 1, y: expect.closeTo(0.99), z: expect.closeTo(0.9) });
});
