import { expect, test } from 'vitest';
import { Vec3, Vec4, type Xyz } from '../../engine';
import { Node3D } from '../../scene3d';
import { NumberBox } from '../numbers/number-box';
import { PathComponent } from './path-component';
import type { PointRecord } from './path-point';
import { PathSpline, type SplineRecord } from './path-spline';

const zero = { x: 0, y: 0, z: 0 };

/** Path with straight segments of length 10 along +z, +x and -z; if closed, the fourth leads back to the start. */
function spline(count: number, closed: boolean, sampled = false): SplineRecord {
  const corners: Xyz[] = [
    [0, 0],
    [0, 10],
    [10, 10],
    [10, 0],
  ].map(([x, z]) => ({ x, y: 0, z }));
  const mid = (a: Xyz, b: Xyz, t: number) => ({ x: a.x + (b.x - a.x) * t, y: 0, z: a.z + (b.z - a.z) * t });
  const points = corners.slice(0, count).map((p, i): PointRecord => {
    const next = corners[(i + 1) % count];
    const before = corners[(i + count - 1) % count];
    const leaves = closed || i < count - 1;
    return {
      p,
      outvec: mid(p, next, 1 / 3),
      invec: mid(p, before, 1 / 3),
      seglen: leaves ? 10 : 0,
      length: (i + (leaves ? 1 : 0)) * 10,
      twist: i * 10,
      samples: leaves ? [p, next] : [],
      lens: leaves ? [0, 10] : undefined,
      extras: leaves
        ? [
            { x: i, y: 0, z: 1, w: 0 },
            { x: i + 1, y: 0, z: 2, w: 0 },
          ]
        : undefined,
    };
  });
  const length = (closed ? count : count - 1) * 10;
  return { points, place: zero, rotate: zero, scale: zero, length, closed, sampled, twist_mode: 1 };
}

/** Closed path whose last point's `length` leaves out the closing segment. */
function cutShort(): SplineRecord {
  const record = spline(4, true);
  record.points[3].length = 30;
  return record;
}

function path(...splines: SplineRecord[]): PathComponent {
  const component = new Node3D().addComponent(PathComponent);
  component._parse({ type: 'PathComponent', splines, selcurve: 0 });
  return component;
}

const at = ({ x, y, z }: Xyz) => [x, y, z].map((value) => Math.round(value * 1000) / 1000 + 0);

test.each([
  ['open by length', spline(4, false), 0.5, true, [5, 0, 10], 15],
  ['open by points', spline(3, false), 0.5, false, [5, 0, 10], 15],
  ['open by points, past the last', spline(3, false), 0.8, false, [10, 0, 10], 20],
  ['closed by length', spline(4, true), 0.9, true, [4, 0, 0], 12],
  ['closed by length, past the last', cutShort(), 0.9, true, [4, 0, 0], 12],
  ['closed by points', spline(4, true), 0.25, false, [0, 0, 10], 10],
  ['sampled', spline(4, true, true), 0.375, true, [5, 0, 10], 15],
  ['before the start', spline(4, false), -0.1, true, [0, 0, -3], 0.3],
  ['behind the end', spline(4, false), 1.1, true, [10, 0, -3], 29.7],
  ['closed, round again', spline(4, true), 1.125, true, [0, 0, 5], 5],
] as const)('%s', (_name, record, t, byLength, place, twist) => {
  const way = path(record);
  const turned = new NumberBox(99);
  expect(at(way.IL(0, t, byLength, turned))).toEqual(place);
  expect(turned.value).toBeCloseTo(twist);
  for (let i = 0; i < 2; i++) {
    expect(at(way.IC(0, t, byLength, turned))).toEqual([-place[0] + 0, place[1], place[2]]);
    expect(turned.value).toBeCloseTo(-twist);
  }
});

test('the first two extra values are interpolated between samples, the others are not', () => {
  const extra = new Vec4();
  path(spline(4, true, true)).IL(0, 0.4, true, undefined, extra);
  expect([extra.x, extra.z]).toEqual([expect.closeTo(1.6 * 1.5), 2]);
  const wide = Object.assign(new PathComponent(), { w_max: 8 });
  const [first] = PathSpline.BJ(spline(4, true, true), wide).k;
  expect(first.e?.[1].x).toBe(4);
});

test('a path can be read by its samples, even if it does not use them by default', () => {
  const [way] = path(spline(4, true)).sp!;
  const extra = new Vec4();
  expect(at(way.IK(0.375, false, undefined, undefined, extra))).toEqual([5, 0, 10]);
  expect(extra.x).toBeCloseTo(1.5 * 1.5);
});

test('finds the nearest position on a path in world space, for any scale and rotation of the node', () => {
  const way = path(spline(4, false));
  const { transform } = way.owner;
  transform.localPosition = new Vec3(100, 0, 0);
  transform.localRotationEuler = new Vec3(0, 90, 0);
  transform.localScale = new Vec3(2);
  // In the data, the path leads along z, then along x. With x mirrored and the node rotated by 90 degrees, it leads
  // along x, then along z in world space.
  const [t, turned, piece] = [new NumberBox(0), new NumberBox(0), new NumberBox(0)];
  const direction = new Vec3();
  const found = way.FNWP(new Vec3(126, 5, 7), t, direction, turned, true, 3, piece);
  expect(at(found)).toEqual([120, 0, 7]);
  expect(at(direction)).toEqual([0, 0, 1]);
  expect([t.value, piece.value]).toEqual([expect.closeTo(13.5 / 30), 1]);
  expect(at(way.FNP(new Vec3(5, 99, 10.5), t, undefined, undefined, true, 9))).toEqual([5, 0, 10]);
});
