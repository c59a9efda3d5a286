import type { Triple } from '../../scene3d';
import { MeshBuilder } from '../kit/shapes/mesh-builder';
import type { Shape } from '../kit/shapes/shape';

const square = (corner: (u: number, v: number) => Triple): Shape => ({
  points: [corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)],
  faces: [[0, 1, 2, 3]],
});

/** One unit in x and z, face up; the picture's top lies at -z. */
export const lyingPlane = (name: string): MeshBuilder =>
  new MeshBuilder(name).add(
    square((u, v) => [u - 0.5, 0, 0.5 - v]),
    { uv: ([x, , z]) => [x + 0.5, 0.5 - z] },
  );

/** One unit in x and y, face to +z, the picture as it is. */
export const standingPlane = (name: string): MeshBuilder =>
  new MeshBuilder(name).add(
    square((u, v) => [u - 0.5, v - 0.5, 0]),
    { uv: ([x, y]) => [x + 0.5, y + 0.5] },
  );
