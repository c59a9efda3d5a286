import type { Triple } from '../../../scene3d';
import { softBox } from '../../kit/shapes/primitives';
import { placed, type Shape } from '../../kit/shapes/shape';
import { doorsOf, ENTRANCE, type GridSize, wallLines } from '../../war/grid';
import type { PieceMesh } from '../piece-mesh';

/** Height of the walls: low enough to see all figures from above, and their heads from the camera at the start. */
const HEIGHT = 1.4;
const THICKNESS = 0.42;
const OPENING = 3;
/** Lower end of the outer walls, below the surrounding ground. */
const FOOT = -0.9;
const EDGE = 0.09;

const from = ([x, , z]: Triple): Triple => [x, 0, z - ENTRANCE.at[2]];

/** Walls with door openings (material slot 0) and the floor (slot 1). The origin is at the entrance. */
export const rooms =
  (size: GridSize) =>
  ({ builder }: PieceMesh): void => {
    for (const wall of walls(size)) builder.add(wall, {}, 0);
    const { xs, zs } = wallLines(size);
    // One quad per room, so that the dark edges of the repeated texture lie along the walls.
    for (let row = 0; row < size; row++)
      for (let column = 0; column < size; column++) {
        const corners: Triple[] = [
          [xs[column], 0, zs[row]],
          [xs[column + 1], 0, zs[row]],
          [xs[column + 1], 0, zs[row + 1]],
          [xs[column], 0, zs[row + 1]],
        ];
        const uvs = [
          [0, 0],
          [1, 0],
          [1, 1],
          [0, 1],
        ].map(([u, v]): [number, number] => [(column + u) / size, (row + v) / size]);
        const points = corners.map(from);
        builder.add({ points, faces: [[0, 1, 2, 3]] }, { uv: (point) => uvs[points.indexOf(point)] }, 1);
      }
  };

function walls(size: GridSize): Shape[] {
  const { xs, zs } = wallLines(size);
  const hasDoor = (x: number, z: number) =>
    doorsOf(size).some(({ at }) => Math.abs(at[0] - x) < 0.2 && Math.abs(at[2] - z) < 0.2);
  const shapes: Shape[] = [];
  const add = (x: number, z: number, isOuter: boolean, width: number, depth: number) => {
    const foot = isOuter ? FOOT : -0.1;
    const block = softBox([width, HEIGHT - foot, depth], EDGE);
    shapes.push(
      placed(block, { at: from([x, 0, z]).map((v, i) => (i === 1 ? (HEIGHT + foot) / 2 : v)) as Triple }),
    );
  };
  /** Adds the wall between two grid points, along x or z, with an opening if it has a door. */
  const run = (start: number, end: number, across: number, alongX: boolean, isOuter: boolean) => {
    const middle = (start + end) / 2;
    const [x, z] = alongX ? [middle, across] : [across, middle];
    const pieces = hasDoor(x, z)
      ? [
          [start, middle - (OPENING / 2) * Math.sign(end - start)],
          [middle + (OPENING / 2) * Math.sign(end - start), end],
        ]
      : [[start, end]];
    for (const [a, b] of pieces) {
      const length = Math.abs(b - a);
      if (alongX) add((a + b) / 2, across, isOuter, length, THICKNESS);
      else add(across, (a + b) / 2, isOuter, THICKNESS, length);
    }
  };
  for (let i = 0; i <= size; i++)
    for (let k = 0; k < size; k++) {
      const isOuter = i === 0 || i === size;
      run(xs[k], xs[k + 1], zs[i], true, isOuter);
      run(zs[k], zs[k + 1], xs[i], false, isOuter);
    }
  // Posts at the grid points.
  for (const x of xs) for (const z of zs) shapes.push(post(from([x, 0, z])));
  return shapes;
}

const post = ([x, , z]: Triple): Shape =>
  placed(softBox([0.62, HEIGHT + 0.16 - FOOT, 0.62], EDGE), { at: [x, (HEIGHT + 0.16 + FOOT) / 2, z] });
