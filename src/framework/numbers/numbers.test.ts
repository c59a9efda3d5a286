/*
 * Pins down the numeric helpers, imported through the framework's index: interpolation, random
 * numbers and noise, colours, 16-bit floats and rectangles. Many cases sit on a boundary, such as
 * the wrap at 180 degrees, crossed bounds or touching edges.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import * as W from '..';

// Without this, the fixed `Math.random` of the rounding test would carry over into later tests.
afterEach(() => {
  vi.restoreAllMocks();
});

describe('Mathf', () => {
  it('interpolates angles the short way round, even with limited steps', () => {
    const { DegLerp, NumberLerp } = W.Mathf;
    const { MaxStep, MinStep } = W.LerpType;
    // Angles more than 180 apart are shifted by 360 first: 350 to 10 runs from -10 to 10, so a
    // step of at most 5 ends at -5. From 10 to 8 the whole way is shorter than the minimum step,
    // so the end value is returned.
    const cases: [number, number][] = [
      [DegLerp(170, -170, 0.5), -180],
      [DegLerp(10, 350, 0.5), 0],
      [DegLerp(0, 90, 0.5), 45],
      [DegLerp(350, 10, 1, null, MaxStep, 5), -5],
      [DegLerp(10, 350, 0.1, null, MinStep, 5), 5],
      [DegLerp(10, 8, 0.1, null, MinStep, 5), 8],
      [NumberLerp(0, 10, 0.01, null, MaxStep, 1), 0.1],
      [NumberLerp(0, 10, 0.5, null, MaxStep, 1), 1],
      [NumberLerp(0, 10, 0.01, null, MinStep, 1), 1],
      [NumberLerp(0, 0.5, 0.01, null, MinStep, 1), 0.5],
      [W.Mathf.LerpAngle(350, 10, 0.5), 360],
      [W.Mathf.LerpAngle(0, 270, 1), -90],
      [W.Mathf.RadSort(20), 20 - 2 * Math.PI],
      [W.Mathf.Range(5, 3, 4), 3],
      [W.Mathf.Clamp(5, 4, 3), 3],
    ];
    cases.forEach(([value, expected], i) => {
      expect(value, `case ${i}`).toBeCloseTo(expected);
    });
    const half = new W.Vec3(0.5);
    const [a, b] = [new W.Vec3(0, 350, 0), new W.Vec3(0, 10, 0)];
    expect(W.Mathf.EulerLerp(a, b, half).y).toBeCloseTo(0);
    // In radians the two angles differ by about 5.9, far below the 180 that triggers the wrap, so
    // the blend passes through 180.
    expect(W.Mathf.EulerLerpR(a, b, half).y).toBeCloseTo(180);
  });
});

describe('Ran', () => {
  it('rounds to integers, so that the bounds are half as likely', () => {
    const draw = (r: number) => {
      vi.spyOn(Math, 'random').mockReturnValue(r);
      return W.Ran.int(2, 0);
    };
    // The draw is scaled to 0 to 2 and rounded: 0.24 gives 0.48 and so 0, 0.26 gives 0.52 and so
    // 1.
    expect([0, 0.24, 0.26, 0.74, 0.76, 0.99].map(draw)).toEqual([0, 0, 1, 1, 2, 2]);
  });

  it('repeats the sequence of a seed', () => {
    W.Ran.initSeed(0);
    expect(W.Ran.realR()).toBe(49297 / 233280);
    // This is the second draw after the seed, so it depends on the call above: 165494 / 233280 ≈
    // 0.709, and floor(-25 + 35.47) is 10.
    expect(W.Ran.intR(-25, 25)).toBe(Math.floor(-25 + (((9302 * 49297) % 233280) / 233280) * 50));
  });

  it('picks without repetition', () => {
    const list = [1, 2, 3, 4, 5];
    expect(new Set(W.Ran.pick(list, 3)).size).toBe(3);
    expect(W.Ran.pick(list, 0)).toEqual([]);
    // Asking for the full length returns the same array, not a copy.
    expect(W.Ran.pick(list, 5)).toBe(list);
    expect(list).toEqual([1, 2, 3, 4, 5]);
  });

  it('has noise that is zero on the grid and smooth across its edges', () => {
    expect([...new Set(W.ref.perm)].sort((a, b) => a - b)).toEqual(Array.from({ length: 256 }, (_, i) => i));
    expect(W.Ran.PeN(3, 200)).toBeCloseTo(0);
    // Samples just before and after 255 and 256 check the seam where the table of 256 values
    // repeats.
    for (const x of [1, 255, 256]) expect(W.Ran.PeN(x - 1e-6, 0.4)).toBeCloseTo(W.Ran.PeN(x + 1e-6, 0.4), 4);
  });
});

it('reads colours in both lengths and refuses others', () => {
  expect(W.Color.hex('ff8000')).toEqual(new W.Vec3(1, 128 / 255, 0));
  expect(W.Color.hex('#ff800080')).toMatchObject({ y: 128 / 255, w: 128 / 255 });
  expect(W.Color.hex('#ff8000', true)).toMatchObject({ x: 1, w: 1 });
  expect([W.Color.hex('#f80'), W.Color.hex('#f80', true)]).toEqual([null, null]);
  expect(new W.V4C(255, 0, 0)).toMatchObject({ x: 1, y: 0, z: 0, w: 1 });
});

it('decodes 16-bit floats', () => {
  // 0x3e00 has exponent bits 31, minus 31 is 0, giving 1. All bits zero give 2 ** -31, not 0.
  expect([0x3e00, 0xbe00, 0x3f00, 0x4000, 0].map(W.ref.HF)).toEqual([1, -1, 1.5, 2, 2 ** -31]);
});

it('keeps the opposite edge of a rectangle, and handles negative sizes', () => {
  const r = new W.Rect(0, 0, 10, 10);
  r.xMin = 4;
  expect([r.x, r.width, r.xMax]).toEqual([4, 6, 10]);
  r.xMax = 5;
  expect([r.x, r.width]).toEqual([4, 1]);
  const inside = (width: number, x: number, inverse: boolean) =>
    new W.Rect(0, 0, width, 10).Contains({ x, y: 5 }, inverse);
  expect([inside(10, 0, false), inside(10, 10, false)]).toEqual([true, false]);
  // A width of -10 spans -10 to 0. The edge at `x` belongs to the rectangle and the far edge does
  // not, whatever the sign.
  expect([-5, 0, -10].map((x) => inside(-10, x, true))).toEqual([true, true, false]);
  expect([-5, 0, -10].map((x) => inside(-10, x, false))).toEqual([false, false, false]);
  expect(new W.Rect(0, 0, 10, 10).Overlaps(new W.Rect(10, 0, 5, 5))).toBe(false);
  // The second rectangle spans x from 9 to 15, so it overlaps the first between 9 and 10.
  expect(new W.Rect(0, 0, 10, 10).Overlaps(new W.Rect(15, 5, -6, 2), true)).toBe(true);
});
