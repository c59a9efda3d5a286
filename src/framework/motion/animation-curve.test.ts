import { expect, it } from 'vitest';
import { AnimationCurve } from './animation-curve';

it('interpolates between keys, and returns the last value outside of them', () => {
  const eased = AnimationCurve.EaseInOut(1, 0, 3, 4);
  expect([1, 1.5, 2, 3, 9, 0].map((t) => eased.Evaluate(t))).toEqual([0, 0.625, 2, 4, 4, 4]);
  expect(AnimationCurve.Linear(0, 2, 4, 10).Evaluate(1)).toBeCloseTo(4);
  expect(AnimationCurve.Constant(2, 2, 7).Evaluate(0)).toBe(7);
  eased.RemoveKey(5);
  expect(eased.Evaluate(9)).toBe(4);
  eased.RemoveKey(1);
  expect(eased.Evaluate(9)).toBe(0);
});
