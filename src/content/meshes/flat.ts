import type { Triple } from '../../scene3d';
import { MeshBuilder } from '../kit/shapes/mesh-builder';
import type { Shape } from '../kit/shapes/shape';

const square = (corner: (u: number, v: number) => Triple): Shape => ({
  points: [corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)],
  faces: [[0, 1, 2, 3]],
});

/** Lies in x and z, face up; the picture's top is at -z. */
export const lyingPlane =
  (width = 1, length = 1) =>
  (name: string): MeshBuilder =>
    new MeshBuilder(name).add(
      square((u, v) => [(u - 0.5) * width, 0, (0.5 - v) * length]),
      { uv: ([x, , z]) => [x / width + 0.5, 0.5 - z / length] },
    );

/** One unit in x and y, face to +z, the picture as it is. */
export const standingPlane = (name: string): MeshBuilder =>
  new MeshBuilder(name).add(
    square((u, v) => [u - 0.5, v - 0.5, 0]),
    { uv: ([x, y]) => [x + 0.5, y + 0.5] },
  );
