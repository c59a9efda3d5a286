import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../engine';
import { Node3D } from '../scene3d';
import { RigCore } from './core/rig-core';
import { TestScene } from './testing/test-scenes';

let stage: TestScene;
beforeEach(() => {
  RigCore.ForcedDeltaTime = 0.02;
});
afterEach(() => stage.close());

it('a live camera jumps to its first target, and moves to the next one smoothly', () => {
  stage = new TestScene('war');
  stage.show(1, 0, null);
  stage.frames(5);
  stage.virtual(1).Follow = stage.target;
  stage.frame();
  const place = [0, 24.222, -16.473];
  expect(stage.place).toEqual(place.map((part) => expect.closeTo(part, 2)));

  const next = stage.scene.addChild(new Node3D());
  next.transform.position = new Vec3(4, 0, 0);
  stage.virtual(1).Follow = next;
  stage.frame();
  expect(stage.place[0]).toBeGreaterThan(0);
  expect(stage.place[0]).toBeLessThan(1);

  // After its target was destroyed, the camera jumps to the next one.
  next.destroy();
  stage.frame();
  const last = stage.scene.addChild(new Node3D());
  last.transform.position = new Vec3(50, 0, 0);
  stage.virtual(1).Follow = last;
  stage.frame();
  expect(stage.place[0]).toBeCloseTo(50);
});

it('a live camera turns to its first look-at target at once', () => {
  stage = new TestScene('home');
  stage.show(1, 0);
  stage.frames(5);
  const other = stage.scene.addChild(new Node3D());
  other.transform.position = new Vec3(3, 0, 6);
  stage.target.transform.position = new Vec3(4, 0, 0);
  stage.virtual(1).LookAt = other;
  stage.frame();
  // Only the rotation jumps: the camera's position still follows smoothly.
  expect(stage.place[0]).toBeLessThan(1);
  expect(stage.seen(other)).toEqual([0.5, 0.5].map((part) => expect.closeTo(part, 2)));
});
