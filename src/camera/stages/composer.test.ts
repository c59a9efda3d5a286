import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import { RigCore } from '../core/rig-core';
import { TestScene } from '../testing/test-scenes';

let stage: TestScene;
beforeEach(() => {
  stage = new TestScene('home');
  RigCore.ForcedDeltaTime = 0.02;
  stage.target.transform.position = new Vec3(5, 3, 20);
});
afterEach(() => stage.close());

it.each(['CiFT', 'CiCo'])('%s puts the target on its point of the screen from the first frame on', (type) => {
  const camera = stage.addShot({ type, m_ScreenX: 0.3, m_ScreenY: 0.2 });
  camera.Follow = camera.LookAt = stage.target;
  for (const frames of [1, 20]) {
    stage.frames(frames);
    // `m_ScreenX` is measured from the right edge of the screen, `seen()` from the left.
    expect(stage.seen()).toEqual([expect.closeTo(0.7, 2), expect.closeTo(0.2, 2)]);
  }
});

it('turns to a moved target within the damping time, and always keeps it inside the soft zone', () => {
  const camera = stage.addShot({ type: 'CiCo', m_TrackedObjectOffset: { x: 0, y: -3, z: 0 } });
  camera.LookAt = stage.target;
  stage.frame();
  expect(stage.seen()[1]).toBeLessThan(0.4);
  const bearing = () => {
    const { x, z } = stage.camera.transform.getForward(new Vec3());
    return Math.atan2(x, z);
  };
  const [start, end] = [bearing(), Math.atan2(7, 20)];
  stage.target.transform.position = new Vec3(7, 3, 20);
  stage.frames(25);
  expect((end - bearing()) / (end - start)).toBeCloseTo(0.01, 3);

  stage.target.transform.position = new Vec3(40, 3, 20);
  stage.frame();
  expect(stage.seen()[0]).toBeCloseTo(0.1, 2);
});

it('looks straight down without flipping', () => {
  const camera = stage.addShot({ type: 'CiCo' });
  camera.LookAt = stage.target;
  camera.owner.transform.position = new Vec3(0, 10, 0);
  for (const z of [5, 2, 1, 0.1, 0, 0, 0, 0]) {
    stage.target.transform.position = new Vec3(0, 0, z);
    stage.frame();
    expect(stage.camera.transform.getUp(new Vec3()).z).toBeGreaterThan(0.8);
  }
});

it('looks ahead of a running target, but never past the camera', () => {
  const free = { m_HorizontalDamping: 0, m_SoftZoneWidth: 2 };
  const camera = stage.addShot({ type: 'CiCo', m_LookaheadTime: 0.5, ...free });
  camera.LookAt = stage.target;
  const run = (x: number, z: number) => () => {
    const { position } = stage.target.transform;
    stage.target.transform.position = new Vec3(position.x + x, position.y, position.z + z);
  };
  for (let i = 0; i < 100; i++) stage.frame(20, run(0.1, 0));
  const view = stage.camera.transform.getForward(new Vec3());
  // The camera looks half a second ahead of the target, which runs at 5 units per second.
  expect(view.x / view.z).toBeCloseTo((15 + 2.5) / 20, 2);

  stage.target.transform.position = new Vec3(0, 0, 100);
  stage.frame();
  for (let i = 0; i < 40; i++) stage.frame(20, run(0, -2));
  expect(stage.camera.transform.getForward(new Vec3()).z).toBeGreaterThan(0.9);
});
