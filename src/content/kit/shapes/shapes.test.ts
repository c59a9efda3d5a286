import { expect, test } from 'vitest';
import { cross, dot } from '../vectors';
import { MeshBuilder } from './mesh-builder';
import { ball, lathe, plate, softBox, tube } from './primitives';
import { mirrored, placed, type Shape } from './shape';

/** Volume of a shape. It is only correct if every face points outwards and none is missing. */
function volume({ points, faces }: Shape): number {
  let sum = 0;
  for (const face of faces)
    for (let i = 2; i < face.length; i++)
      sum += dot(points[face[0]], cross(points[face[i - 1]], points[face[i]])) / 6;
  return sum;
}

test('closed shapes have the expected volume, with all faces pointing outwards', () => {
  const square: [number, number][] = [
    [-1, -1],
    [1, -1],
    [1, 1],
    [-1, 1],
  ];
  const cases: [string, Shape, number][] = [
    ['ball', ball(1, 24, 16), 4.19],
    ['soft box', softBox([2, 2, 2], 0.1), 8],
    [
      'lathe',
      lathe(
        [
          [0, 0],
          [1, 0],
          [1, 2],
          [0, 2],
        ],
        32,
      ),
      6.28,
    ],
    ['plate', plate(square, 0.5, 1), 2],
    ['plate the other way round', plate(square.slice().reverse(), 0.5, 1), 2],
    [
      'tube',
      tube(
        [
          [0, 0, 0],
          [0, 1, 0],
          [0, 2, 0],
        ],
        1,
        32,
      ),
      6.28,
    ],
    [
      'open path',
      tube(
        [
          [0, 0, 0],
          [1, 0, 0],
          [2, 0, 0.1],
        ],
        [0.5, 0.5, 0],
        32,
      ),
      1.05,
    ],
    ['mirror image', mirrored(placed(ball(1, 24, 16), { at: [3, 0, 0], scale: [1, 1, 2] })), 8.38],
  ];
  for (const [name, shape, expected] of cases) {
    expect(Math.abs(volume(shape) / expected - 1), name).toBeLessThan(0.05);
  }
});

test('vertices are shared at soft edges, and split at sharp ones', () => {
  const vertices = (crease: number) =>
    new MeshBuilder('box').add(softBox([1, 1, 1], 0.2), { crease }).source.positions.length / 3;
  expect(vertices(80)).toBe(24);
  expect(vertices(10)).toBeGreaterThan(80);
});
