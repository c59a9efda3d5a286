import type { Triple } from '../../../scene3d';
import { cross, dot, minus, unit } from '../vectors';
import type { Shape } from './shape';

/** Rings of a round body, from the bottom up. */
export type Profile = [radius: number, height: number][];

/** Surface of revolution: rotates a profile about the y axis. A ring of radius 0 closes the surface in a point. */
export function lathe(profile: Profile, sides = 10): Shape {
  const points: Triple[] = [];
  const rings = profile.map(([radius, height]) => {
    const count = radius === 0 ? 1 : sides;
    return Array.from({ length: count }, (_, i) => {
      const angle = (i / sides) * Math.PI * 2;
      return points.push([Math.sin(angle) * radius, height, Math.cos(angle) * radius]) - 1;
    });
  });
  return { points, faces: bands(rings, sides) };
}

/** Ellipsoid around the origin. */
export function ball(radius: number | Triple, sides = 10, rings = 6): Shape {
  const [x, y, z] = typeof radius === 'number' ? [radius, radius, radius] : radius;
  const profile = Array.from({ length: rings + 1 }, (_, i): [number, number] => {
    const angle = (i / rings - 0.5) * Math.PI;
    return [i === 0 || i === rings ? 0 : Math.cos(angle), Math.sin(angle)];
  });
  const unit = lathe(profile, sides);
  return { points: unit.points.map((p) => [p[0] * x, p[1] * y, p[2] * z]), faces: unit.faces };
}

/** A box with bevelled edges of width `edge`. Smooth normals make them look round. */
export function softBox([width, height, depth]: Triple, edge: number): Shape {
  const half = [width / 2, height / 2, depth / 2];
  const points: Triple[] = [];
  // Each corner of the box has three points, one on each adjoining face.
  const at = (signs: number[], face: number) => {
    const corner = signs.map((sign, axis) => sign * (half[axis] - (axis === face ? 0 : edge))) as Triple;
    return points.push(corner) - 1;
  };
  const corners = new Map<string, number[]>();
  for (const x of [-1, 1])
    for (const y of [-1, 1])
      for (const z of [-1, 1])
        corners.set(
          `${x} ${y} ${z}`,
          [0, 1, 2].map((face) => at([x, y, z], face)),
        );
  const faces: number[][] = [];
  const corner = (signs: number[], face: number) => corners.get(signs.join(' '))![face];
  const add = (face: number[]) => faces.push(outward(face, points));
  for (let axis = 0; axis < 3; axis++) {
    const [u, v] = [(axis + 1) % 3, (axis + 2) % 3];
    const signs = (a: number, b: number, c: number) => {
      const s = [0, 0, 0];
      s[axis] = a;
      s[u] = b;
      s[v] = c;
      return s;
    };
    for (const a of [-1, 1]) {
      add([signs(a, -1, -1), signs(a, 1, -1), signs(a, 1, 1), signs(a, -1, 1)].map((s) => corner(s, axis)));
      for (const b of [-1, 1]) {
        const edgeEnds = [signs(-1, a, b), signs(1, a, b)];
        add([corner(edgeEnds[0], u), corner(edgeEnds[1], u), corner(edgeEnds[1], v), corner(edgeEnds[0], v)]);
      }
    }
  }
  for (const three of corners.values()) add(three.slice());
  return { points, faces };
}

/**
 * Extrudes an outline to `depth` along z. `rim` scales its front and back, which bevels the edge; `ridge` raises their
 * middle. Every point of the outline must be visible from `middle`.
 */
export function plate(
  outline: [x: number, y: number][],
  depth: number,
  rim = 0.85,
  ridge = 0,
  middle: [x: number, y: number] = [0, 0],
): Shape {
  const ring = (share: number, z: number): Triple[] =>
    outline.map(([x, y]) => [middle[0] + (x - middle[0]) * share, middle[1] + (y - middle[1]) * share, z]);
  const count = outline.length;
  const points = [...ring(rim, -depth / 2), ...ring(1, 0), ...ring(rim, depth / 2)];
  points.push([middle[0], middle[1], -depth / 2 - ridge], [middle[0], middle[1], depth / 2 + ridge]);
  const faces: number[][] = [];
  for (let i = 0; i < count; i++) {
    const next = (i + 1) % count;
    faces.push(
      [i, i + count, next + count, next],
      [i + count, i + 2 * count, next + 2 * count, next + count],
    );
    faces.push([3 * count, i, next], [3 * count + 1, next + 2 * count, i + 2 * count]);
  }
  return { points, faces: signedArea(outline) > 0 ? faces.map((face) => face.reverse()) : faces };
}

/** A round tube along a path. Radius 0 closes an end in a point; other ends get a flat cap unless `capped` is false. */
export function tube(path: Triple[], radii: number | number[], sides = 6, capped = true): Shape {
  const points: Triple[] = [];
  let across: Triple = [1, 0, 0];
  const rings = path.map((center, i) => {
    const along = unit(minus(path[Math.min(i + 1, path.length - 1)], path[Math.max(i - 1, 0)]));
    if (Math.abs(dot(across, along)) > 0.9) across = Math.abs(along[1]) < 0.9 ? [0, 1, 0] : [0, 0, 1];
    const side = unit(cross(along, cross(across, along)));
    across = side;
    const up = cross(along, side);
    const radius = typeof radii === 'number' ? radii : radii[i];
    if (radius === 0) return [points.push(center) - 1];
    return Array.from({ length: sides }, (_, k) => {
      const [s, c] = [Math.sin((k / sides) * Math.PI * 2), Math.cos((k / sides) * Math.PI * 2)];
      const point = center.map((value, axis) => value + (side[axis] * c + up[axis] * s) * radius) as Triple;
      return points.push(point) - 1;
    });
  });
  const faces = bands(rings, sides);
  const last = rings[rings.length - 1];
  if (capped && rings[0].length > 1) faces.push(...fan(rings[0], points, path[0], true));
  if (capped && last.length > 1) faces.push(...fan(last, points, path[path.length - 1], false));
  return { points, faces };
}

/** A grid of quads. `at` returns the point for u and v from 0 to 1. The front faces along the cross product u × v. */
export function surface(at: (u: number, v: number) => Triple, columns: number, rows: number): Shape {
  const points: Triple[] = [];
  const faces: number[][] = [];
  for (let row = 0; row <= rows; row++)
    for (let column = 0; column <= columns; column++) points.push(at(column / columns, row / rows));
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      const first = row * (columns + 1) + column;
      faces.push([first, first + 1, first + columns + 2, first + columns + 1]);
    }
  return { points, faces };
}

function bands(rings: number[][], sides: number): number[][] {
  const faces: number[][] = [];
  for (let i = 0; i + 1 < rings.length; i++) {
    const [low, high] = [rings[i], rings[i + 1]];
    for (let k = 0; k < sides; k++) {
      const next = (k + 1) % sides;
      const face = [
        low[k % low.length],
        low[next % low.length],
        high[next % high.length],
        high[k % high.length],
      ];
      const corners = face.filter((corner, at) => face.indexOf(corner) === at);
      if (corners.length > 2) faces.push(corners);
    }
  }
  return faces;
}

function fan(ring: number[], points: Triple[], center: Triple, start: boolean): number[][] {
  const middle = points.push(center) - 1;
  return ring.map((corner, i) => {
    const next = ring[(i + 1) % ring.length];
    return start ? [middle, next, corner] : [middle, corner, next];
  });
}

/** Orders the corners of a face so that its front points away from the origin. */
function outward(face: number[], points: Triple[]): number[] {
  const [a, b, c] = face.map((corner) => points[corner]);
  return dot(cross(minus(b, a), minus(c, a)), a) < 0 ? face.reverse() : face;
}

const signedArea = (outline: [number, number][]) =>
  outline.reduce((sum, [x, y], i) => {
    const [nx, ny] = outline[(i + 1) % outline.length];
    return sum + x * ny - nx * y;
  }, 0);
