import { afterEach, expect, it } from 'vitest';
import { Vec3 } from '../engine';
import { Node3D } from '../scene3d';
import { RigCore } from './core/rig-core';
import { TestScene } from './testing/test-scenes';

let stage: TestScene;
afterEach(() => stage.close());

it('stands right at once when a live camera gets its first target to follow', () => {
  stage = new TestScene('war');
  RigCore.ForcedDeltaTime = 0.02;
  stage.frames(5);
  stage.show(1, 0.5);
  stage.frame();
  expect(stage.place[1]).toBeCloseTo(24.222, 2);
  expect(stage.place[2]).toBeCloseTo(-16.473, 2);
});

it('looks right at once when a live camera gets its first target to look at', () => {
  stage = new TestScene('home');
  RigCore.ForcedDeltaTime = 0.02;
  stage.show(1, 0);
  stage.frames(5);
  const other = stage.scene.addChild(new Node3D());
  other.transform.position = new Vec3(3, 0, 6);
  stage.virtual(1).LookAt = other;
  stage.frame();
  for (const part of stage.seen(other)) expect(part).toBeCloseTo(0.5, 2);
});
