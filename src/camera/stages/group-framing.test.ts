import { afterEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import { Node3D } from '../../scene3d';
import { RigCore } from '../core/rig-core';
import { TargetGroup } from '../targets/target-group';
import { type Mode, TestScene } from '../testing/test-scenes';
import type { VirtualCamera } from '../virtual-camera/virtual-camera';

let stage: TestScene;
afterEach(() => stage.close());

const still = { m_XDamping: 0, m_YDamping: 0, m_ZDamping: 0 };

/** Creates a camera that follows a group of two members with the given radius. */
function frameTwo(
  mode: Mode,
  places: [Vec3, Vec3],
  radius: number,
  settings: object,
): [VirtualCamera, Node3D[]] {
  stage = new TestScene(mode);
  RigCore.ForcedDeltaTime = 0.02;
  const group = stage.target.addComponent(TargetGroup);
  const members = places.map((place) => {
    const member = stage.scene.addChild(new Node3D());
    member.transform.position = place;
    group.AddTarget(member, 1, radius);
    return member;
  });
  group.RefreshGroup();
  const camera = stage.addShot({ type: 'CiFT', ...settings });
  camera.Follow = stage.target;
  stage.frames(20);
  return [camera, members];
}

const apart: [Vec3, Vec3] = [new Vec3(3, 0, 30), new Vec3(-3, 0, 30)];

it.each<[string, Mode, object, number]>([
  // what is adjusted to fit the group; scene; settings; expected distance of the camera
  ['the angle of the lens', 'home', {}, 10],
  ['the distance', 'home', { m_AdjustmentMode: 1 }, 10.3],
  [
    'as much distance as is allowed, then the lens',
    'home',
    { m_AdjustmentMode: 2, m_MinimumDistance: 15 },
    15,
  ],
  ['the size of an orthographic view', 'tower', {}, 10],
])('fits a group to its part of the picture by %s', (_, mode, settings, distance) => {
  const [, members] = frameTwo(mode, apart, 0, { ...still, ...settings });
  expect(members.map((member) => stage.seen(member)[0])).toEqual([expect.closeTo(0.1), expect.closeTo(0.9)]);
  expect(30 - stage.place[2]).toBeCloseTo(distance, 1);
});

it.each<Mode>(['home', 'tower'])('keeps all of a deep group in the picture of the %s scene', (mode) => {
  const [, members] = frameTwo(mode, [new Vec3(-3, 8, 30), new Vec3(3, 0, 34)], 0, still);
  const [upper, lower] = members.map((member) => stage.seen(member)[1]);
  expect(upper).toBeCloseTo(0.1);
  expect(Math.abs(lower - 0.9)).toBeLessThan(0.03);
});

it('damps changes of the lens, and follows a group like a single node if group framing is off', () => {
  const [camera, [member]] = frameTwo('home', apart, 0, { ...still, m_ZDamping: 1 });
  const before = stage.camera.fieldOfView;
  member.transform.localPositionX = 5;
  stage.frame();
  const after = stage.camera.fieldOfView;
  expect(after).toBeGreaterThan(before);
  stage.frames(100);
  expect(stage.camera.fieldOfView).toBeGreaterThan(after + 5);

  Object.assign(camera.GetComponentPipeline()[0], { m_GroupFramingMode: 3 });
  stage.frame();
  expect(stage.camera.fieldOfView).toBe(40);
});
