import { expect, it } from 'vitest';
import * as W from '../../framework';
import { RotationGeometry } from './rotation-geometry';
import { VectorGeometry } from './vector-geometry';

type Triple = [number, number, number];
const vec = (values: Triple) => new W.Vec3(...values);
const turned = (q: W.Quat, v: Readonly<W.Vec3> = W.Vec3.FW) => {
  const out = new W.Vec3();
  W.Vec3.transformQuat(v, q, out);
  return out;
};
const turn = (yaw: number, pitch = 0, roll = 0) => {
  const q = new W.Quat();
  const { DegToRad } = W.Mathf;
  W.Quat.createFromYawPitchRoll(yaw * DegToRad, pitch * DegToRad, roll * DegToRad, q);
  return q;
};
const expectNear = (actual: W.Vec3, expected: W.Vec3) => {
  expect(W.Vec3.distance(actual, expected)).toBeLessThan(1e-4);
};

it.each<[Triple, number, number]>([
  // direction, pitch in degrees, yaw in degrees
  [[0, 0, 0], 0, 0],
  [[0, 0, 5], 0, 0],
  [[1, 0, 1], 0, 45],
  [[-1, 0, -1], 0, -135],
  [[0, 1, 1], 45, 0],
  [[0, -1, 1], -45, 0],
  [[0, 5, 0], 90, 0],
])('finds the rotation towards %j, and applies it', (direction, vertical, horizontal) => {
  const angles = new W.Vec2();
  RotationGeometry.GetCameraRotationToTarget(W.Quat.I, vec(direction), W.Vec3.UP, angles);
  expect(angles.x).toBeCloseTo(vertical, 4);
  expect(angles.y).toBeCloseTo(horizontal, 4);
  if (W.Vec3.isZero(vec(direction))) return;
  for (const start of [turn(0), turn(130, 30), turn(20, 90)]) {
    const look = new W.Quat();
    RotationGeometry.GetCameraRotationToTarget(start, vec(direction), W.Vec3.UP, angles);
    RotationGeometry.ApplyCameraRotation(start, angles, W.Vec3.UP, look);
    const unit = vec(direction);
    W.Vec3.normalize(unit, unit);
    expectNear(turned(look), unit);
  }
});

it('interpolates rotations the shorter way round, with a level horizon', () => {
  const out = new W.Quat();
  const from = turn(170, 20);
  const to = turn(-150, -30);
  for (const [t, at] of [
    [0, from],
    [1, to],
  ] as const) {
    RotationGeometry.SlerpWithUp(from, to, t, W.Vec3.UP, out);
    expectNear(turned(out), turned(at));
    expectNear(turned(out, W.Vec3.UP), turned(at, W.Vec3.UP));
  }
  RotationGeometry.SlerpWithUp(from, to, 0.5, W.Vec3.UP, out);
  expectNear(turned(out), turned(turn(190, -5)));
  expect(turned(out, W.Vec3.RI).y).toBeCloseTo(0);
});

it('interpolates direction and length of a vector separately', () => {
  const out = new W.Vec3();
  VectorGeometry.SlerpWithReferenceUp(vec([0, 0, 2]), vec([4, 0, 0]), 0.5, W.Vec3.UP, out);
  expectNear(out, vec([3 * Math.SQRT1_2, 0, 3 * Math.SQRT1_2]));
});

it.each<[Triple, Triple]>([
  [
    [0, 0, 2],
    [3, 0, 0],
  ],
  [
    [1, 2, 3],
    [-3, 1, 0],
  ],
  [
    [0, 0, 1],
    [0, 0, -4],
  ],
])('turns %j onto %j', (from, to) => {
  const out = new W.Quat();
  VectorGeometry.RotationBetween(vec(from), vec(to), W.Vec3.UP, out);
  expect(VectorGeometry.Angle(turned(out, vec(from)), vec(to))).toBeCloseTo(0);
});

it('measures signed angles, and finds the nearest point of a segment', () => {
  expect(VectorGeometry.SignedAngle(vec([0, 0, 1]), vec([3, 0, 0]), W.Vec3.UP)).toBeCloseTo(90);
  expect(VectorGeometry.SignedAngle(vec([3, 0, 0]), vec([0, 0, 1]), W.Vec3.UP)).toBeCloseTo(-90);
  const nearest = VectorGeometry.ClosestPointOnSegment;
  expect(nearest(vec([1, 9, 5]), vec([0, 0, 0]), vec([0, 0, 20]))).toBeCloseTo(0.25);
  expect(nearest(new W.Vec2(9, 9), new W.Vec2(0, 0), new W.Vec2(4, 0))).toBe(1);
  expect(nearest(vec([1, 1, 1]), vec([2, 2, 2]), vec([2, 2, 2]))).toBe(0);
});
