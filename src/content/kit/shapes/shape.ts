import type { Triple } from '../../../scene3d';
import { turned, turnOf } from '../turns';

/** A surface of triangles and quads. Points at the same position count as one when normals are calculated. */
export interface Shape {
  points: Triple[];
  /** Each face has three or four indices into `points`, counter-clockwise seen from outside. */
  faces: number[][];
}

export interface Placement {
  at?: Triple;
  /** Rotation in degrees, applied about y first, then x, then z. */
  turn?: Triple;
  scale?: number | Triple;
}

/** Scales, then rotates, then moves a shape. */
export function placed(shape: Shape, { at = [0, 0, 0], turn = [0, 0, 0], scale = 1 }: Placement): Shape {
  const [sx, sy, sz] = typeof scale === 'number' ? [scale, scale, scale] : scale;
  const rotation = turnOf(turn);
  return bent(shape, ([x, y, z]) => {
    const point = turned([x * sx, y * sy, z * sz], rotation);
    return [point[0] + at[0], point[1] + at[1], point[2] + at[2]];
  });
}

/** Deforms a shape: `move` returns the new position of each point. */
export function bent(shape: Shape, move: (point: Triple) => Triple): Shape {
  return { points: shape.points.map(move), faces: shape.faces };
}

/** Mirrors a shape at the plane x = 0. */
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

/** Makes a shape visible from both sides by adding a reversed copy of every face. */
export function twoSided(shape: Shape): Shape {
  return joined(shape, { points: shape.points, faces: shape.faces.map((face) => face.slice().reverse()) });
}
