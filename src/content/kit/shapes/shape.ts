import type { Triple } from '../../../scene3d';
import { turned, turnOf } from '../turns';

/** A surface of triangles and squares. Points that lie on one another count as one when normals are worked out. */
export interface Shape {
  points: Triple[];
  /** Three or four places in `points` each, counter-clockwise seen from outside. */
  faces: number[][];
}

export interface Placement {
  at?: Triple;
  /** Degrees; about y first, then x, then z. */
  turn?: Triple;
  scale?: number | Triple;
}

/** Size first, then turn, then place. */
export function placed(shape: Shape, { at = [0, 0, 0], turn = [0, 0, 0], scale = 1 }: Placement): Shape {
  const [sx, sy, sz] = typeof scale === 'number' ? [scale, scale, scale] : scale;
  const rotation = turnOf(turn);
  return bent(shape, ([x, y, z]) => {
    const point = turned([x * sx, y * sy, z * sz], rotation);
    return [point[0] + at[0], point[1] + at[1], point[2] + at[2]];
  });
}

/** Every point goes where `move` says: bending, tapering, twisting. */
export function bent(shape: Shape, move: (point: Triple) => Triple): Shape {
  return { points: shape.points.map(move), faces: shape.faces };
}

/** The same thing on the other side of the plane x = 0. */
export function mirrored(shape: Shape): Shape {
  return {
    points: shape.points.map(([x, y, z]) => [-x, y, z]),
    faces: shape.faces.map((face) => face.slice().reverse()),
  };
}

export function joined(...shapes: Shape[]): Shape {
  const all: Shape = { points: [], faces: [] };
  for (const { points, faces } of shapes) {
    const first = all.points.length;
    all.points.push(...points);
    for (const face of faces) all.faces.push(face.map((corner) => corner + first));
  }
  return all;
}

/** Seen from both sides: a second layer looks the other way. */
export function twoSided(shape: Shape): Shape {
  return joined(shape, { points: shape.points, faces: shape.faces.map((face) => face.slice().reverse()) });
}
