import { expect, test } from 'vitest';
import { Vec3, Vec4 } from '../../engine';
import { stampPixels, tintPixels } from './pixel-edits';
import type { Pixels } from './pixels';

const filled = (width: number, height: number, color: number[]): Pixels => ({
  width,
  height,
  data: Uint8ClampedArray.from(Array.from({ length: width * height }, () => color).flat()),
});
const reds = ({ data, width }: Pixels) =>
  Array.from({ length: data.length / 4 / width }, (_, row) =>
    Array.from({ length: width }, (_, column) => data[(row * width + column) * 4]).join(' '),
  );

test('a brush is clipped at the target’s edges and blended by its alpha', () => {
  const brush = filled(3, 3, [200, 0, 0, 255]);
  brush.data[0] = 100;
  for (const [cx, cy, expected] of [
    [1.5, 1.5, ['100 200 200 0', '200 200 200 0', '200 200 200 0']],
    [0, 0, ['200 0 0 0', '0 0 0 0', '0 0 0 0']],
    [4, 3, ['0 0 0 0', '0 0 100 200', '0 0 200 200']],
    [99, 99, ['0 0 0 0', '0 0 0 0', '0 0 0 0']],
  ] as const) {
    const target = filled(4, 3, [0, 0, 0, 255]);
    stampPixels(target, brush, cx, cy, new Vec4(1, 1, 1, 1));
    expect(reds(target)).toEqual(expected);
  }
  const half = filled(1, 1, [100, 0, 0, 7]);
  stampPixels(half, filled(1, 1, [200, 0, 0, 255]), 0.5, 0.5, new Vec4(0.5, 1, 1, 0.5));
  expect([...half.data]).toEqual([100, 0, 0, 7]);
});

test('a tint changes only the pixels inside the box', () => {
  const target = filled(3, 2, [100, 100, 100, 255]);
  tintPixels(target, { x: 1, y: 0, width: 1, height: 2 }, new Vec3(0.5, 1, 1));
  expect(reds(target)).toEqual(['100 50 100', '100 50 100']);
});
