import type { Triple } from '../../scene3d';
import { MeshBuilder } from '../kit/shapes/mesh-builder';
import type { Shape } from '../kit/shapes/shape';

const square = (corner: (u: number, v: number) => Triple): Shape => ({
  points: [corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)],
  faces: [[0, 1, 2, 3]],
});

/** Horizontal rectangle that faces up, with the top of the texture at -z. */
export const lyingPlane =
  (width = 1, length = 1) =>
  (name: string): MeshBuilder =>
    new MeshBuilder(name).add(
      square((u, v) => [(u - 0.5) * width, 0, (0.5 - v) * length]),
      { uv: ([x, , z]) => [x / width + 0.5, 0.5 - z / length] },
    );

/** Vertical square with edges of length 1 that faces +z. */
export const standingPlane = (name: string): MeshBuilder =>
  new MeshBuilder(name).add(
    square((u, v) => [u - 0.5, v - 0.5, 0]),
    { uv: ([x, y]) => [x + 0.5, y + 0.5] },
  );
