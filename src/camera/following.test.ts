import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../engine';
import * as W from '../framework';
import { RigCore } from './core/rig-core';
import { TestScene } from './testing/test-scenes';

let stage: TestScene;
beforeEach(() => {
  W.FPS.phy_use_avg_fps = true;
  stage = new TestScene('home');
  stage.show(0, 0);
  stage.frame();
});
afterEach(() => stage.close());

/** Target position relative to the camera: x and y in pixels of a 1136 pixel high screen, z the distance. */
function seen(): Vec3 {
  const { position, rotation } = stage.camera.transform;
  const point = new Vec3(0, 4.4, -2.8);
  Vec3.add(point, stage.target.transform.position, point);
  Vec3.subtract(point, position, point);
  const q = { x: -rotation.x, y: -rotation.y, z: -rotation.z, w: rotation.w };
  Vec3.transformQuat(point, q, point);
  const scale = 568 / Math.tan(Math.PI / 6) / -point.z;
  return new Vec3(point.x * scale, point.y * scale, -point.z);
}

const uneven = [14, 31, 12, 18, 16, 25, 11, 17, 33, 15, 16];

it.each([
  ['60 Hz', [16, 17, 17]],
  ['90 Hz', [11]],
  ['uneven frames', uneven],
])('keeps a running crowd at the same point of the screen at %s', (_, times) => {
  const run = () => {
    const { transform } = stage.target;
    transform.localPositionZ += 12 * 0.001 * W.FPS.delta;
  };
  const jumps: number[] = [];
  let before = seen();
  for (let i = 0; i < 400; i++) {
    stage.frame(times[i % times.length], run);
    const now = seen();
    if (i > 200) jumps.push(Vec3.distance(now, before));
    before = now;
  }
  expect(Math.max(...jumps)).toBeLessThan(1);
});

it('follows a sideways move within the damping time, and always keeps the target inside the soft zone', () => {
  RigCore.ForcedDeltaTime = 0.02;
  const { transform } = stage.target;
  transform.position = new Vec3(2, 0, 0);
  stage.frames(25);
  expect(2 - stage.place[0]).toBeCloseTo(0.2, 2);
  stage.frames(25);
  expect(2 - stage.place[0]).toBeCloseTo(0.02, 2);

  transform.position = new Vec3(100, 0, 0);
  stage.frame();
  expect(Math.abs(seen().x)).toBeCloseTo(0.8 * 568, 0);
});

it('follows the point that a running target will reach after the lookahead time', () => {
  RigCore.ForcedDeltaTime = 0.02;
  const { transform } = stage.target;
  const framing = stage.virtual(0).GetComponentPipeline()[0];
  Object.assign(framing, { m_LookaheadTime: 0.5, m_LookaheadSmoothing: 1, m_LookaheadIgnoreY: true });
  Object.assign(framing, { m_XDamping: 0, m_YDamping: 0, m_ZDamping: 0 });
  const [, y] = stage.place;
  for (let i = 1; i <= 100; i++) {
    stage.frame(20, () => {
      transform.position = new Vec3(i * 0.06, i * 0.02, 0);
    });
  }
  expect(stage.place[0]).toBeCloseTo(6 + 3 * 0.5);
  expect(stage.place[1]).toBeCloseTo(y + 2);

  // The target itself stays inside the soft zone, even if the point that the camera follows runs far ahead of it.
  for (let i = 1; i <= 100; i++) {
    stage.frame(20, () => {
      transform.localPositionX += 0.6;
    });
  }
  expect(Math.abs(seen().x)).toBeCloseTo(0.8 * 568, 0);
});

it('jumps along with a target that is teleported', () => {
  const jump = new Vec3(30, 0, -200);
  stage.target.transform.position = jump;
  stage.virtual(0).OnTargetObjectWarped(stage.target, jump);
  const [x, , z] = stage.place;
  stage.frame();
  expect(stage.place[0]).toBeCloseTo(x + 30);
  expect(stage.place[2]).toBeCloseTo(z - 200);
});

it('continues damping from the pose set by ForceCameraPosition', () => {
  RigCore.ForcedDeltaTime = 0.02;
  const [, y, z] = stage.place;
  stage.virtual(0).ForceCameraPosition({ x: 2, y, z }, stage.virtual(0).State.RawOrientation);
  stage.frames(50);
  expect(stage.place[0]).toBeCloseTo(0.02);
});

it('stays where it is when its target is destroyed', () => {
  const before = stage.place;
  stage.target.destroy();
  stage.frames(3);
  expect(stage.place).toEqual(before);
});

it('waits while the position of its target is NaN, and then goes on following', () => {
  const { transform } = stage.target;
  const before = stage.place;
  transform.position = new Vec3(0, Number.NaN, 0);
  stage.frame();
  expect(stage.place).toEqual(before);
  transform.position = new Vec3(0, 0, 0);
  stage.frames(3);
  expect(stage.place).toEqual(before.map((part) => expect.closeTo(part)));
});
