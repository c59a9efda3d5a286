import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import * as W from '../../framework';
import { Node3D } from '../../scene3d';
import { TargetPoseCache } from './target-pose-cache';

const RECORD = 1;
const PLAYBACK = 2;

let node: Node3D;
beforeEach(() => {
  node = new Node3D();
  TargetPoseCache.CacheEnabled = true;
  TargetPoseCache.CacheMode = RECORD;
});
afterEach(() => {
  TargetPoseCache.CacheMode = 0;
  TargetPoseCache.CacheEnabled = false;
});

const place = new W.Vec3();
const turn = new W.Quat();

function record(time: number, x: number): void {
  TargetPoseCache.CacheTime = time;
  node.transform.position = new Vec3(x, 0, 0);
  node.transform.rotationEuler = new Vec3(0, 10 * x, 0);
  TargetPoseCache.GetTargetPosition(node, place);
  TargetPoseCache.GetTargetRotation(node, turn);
  expect(place.x).toBeCloseTo(x);
}

function played(time: number): number {
  TargetPoseCache.CacheTime = time;
  TargetPoseCache.GetTargetPosition(node, place);
  return place.x;
}

it.each([30, 60, 61, 120])('plays back what it recorded at %i Hz', (rate) => {
  for (let i = 0; i <= 2 * rate; i++) record(i / rate, (i / rate) ** 2);
  TargetPoseCache.CacheMode = PLAYBACK;
  node.transform.position = new Vec3(50, 0, 0);
  for (const time of [0, 0.33, 1, 1.005, 1.99]) {
    expect(Math.abs(played(time) - time ** 2)).toBeLessThan(0.02);
    TargetPoseCache.GetTargetRotation(node, turn);
    expect(Math.abs(W.Quat.Angle(turn, W.Quat.I) - 10 * time ** 2)).toBeLessThan(0.2);
  }
  // Without new samples, the recording is kept.
  TargetPoseCache.BuildPlaybackCurves();
  expect(played(1)).toBeCloseTo(1, 1);
  // Outside the recorded time, the target's current position counts.
  expect(played(3)).toBe(50);
  TargetPoseCache.CacheEnabled = false;
  expect(played(1)).toBe(50);
});

it.each([60, 100])('plays a cut as a jump, not as movement, at %i Hz', (rate) => {
  for (let i = 0; i <= rate; i++) {
    TargetPoseCache.IsCameraCut = i === rate / 2;
    record(i / rate, i < rate / 2 ? 0 : 10);
  }
  TargetPoseCache.CacheMode = PLAYBACK;
  expect([played(0.5 - 1 / 30), played(0.5 + 1 / 30)]).toEqual([expect.closeTo(0), expect.closeTo(10)]);
});

it('overwrites the end if the time runs back, and starts anew if it runs back before the start', () => {
  for (let i = 0; i <= 60; i++) record(5 + i / 60, i);
  for (let i = 0; i <= 30; i++) record(5.5 + i / 60, 100);
  TargetPoseCache.IsCameraCut = true;
  record(2, 7);
  expect(TargetPoseCache.CacheTimeRange).toMatchObject({ Start: 2, End: 2 });
  expect([TargetPoseCache.CacheTime, TargetPoseCache.IsCameraCut]).toEqual([2, true]);
  record(2.5, 7);
  TargetPoseCache.CacheMode = PLAYBACK;
  expect([played(2.2), played(5.2)]).toEqual([7, 7]);
});
