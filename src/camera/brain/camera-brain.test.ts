import { afterEach, beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import { RigCore } from '../core/rig-core';
import { TestScene } from '../testing/test-scenes';

let stage: TestScene;
let cuts: number;
beforeEach(() => {
  cuts = 0;
  stage = new TestScene('tower');
  RigCore.ForcedDeltaTime = 1 / 16;
  RigCore.CameraCutEvent.add(stage, () => cuts++);
  stage.show(0, 0, null);
  stage.frame();
  cuts = 0;
});
afterEach(() => {
  RigCore.CameraCutEvent.del(stage);
  stage.close();
});

/**
 * Index of the shown camera, fractional during a blend: the tower scene's first cameras are 1.7 units apart along x.
 */
const x = () => stage.place[0] / 1.7;
const eased = (t: number) => 3 * t * t - 2 * t * t * t;

it('cuts within the same frame if the blend has no duration', () => {
  stage.show(1, 0, null);
  stage.frame();
  expect(x()).toBeCloseTo(1);
  expect(cuts).toBe(1);
  expect(stage.brain.IsBlending).toBe(false);
});

it('eases the blend in and out', () => {
  stage.show(1, 0.5, null);
  for (let i = 1; i <= 10; i++) {
    stage.frame();
    expect(x()).toBeCloseTo(eased(Math.min(1, i / 8)), 5);
    expect(stage.brain.IsBlending).toBe(i < 8);
  }
  expect(stage.camera.orthographicVerticalSize).toBeCloseTo(6);
  expect(cuts).toBe(0);
});

it('reverses half a blend in half the time, and can reverse again from there', () => {
  stage.show(1, 0.5, null);
  stage.frames(4);
  stage.show(0, 0.5, null);
  stage.frame();
  expect(stage.brain.ActiveBlend?.Duration).toBeCloseTo(0.25);
  expect(x()).toBeCloseTo(0.5 * (1 - eased(1 / 4)));
  stage.frame();
  expect(x()).toBeCloseTo(0.25);

  // The view is a quarter of the way to camera 1: the new blend covers the rest, in 3/4 of 0.5 seconds.
  stage.show(1, 0.5, null);
  stage.frame();
  expect(stage.brain.ActiveBlend?.Duration).toBeCloseTo(0.375);
  stage.frames(5);
  expect(x()).toBeCloseTo(1);
  expect(stage.brain.IsBlending).toBe(false);
  expect(cuts).toBe(0);
});

it('starts a new blend from where the running one has got to', () => {
  stage.show(1, 0.5, null);
  stage.frames(4);
  stage.show(2, 0.5, null);
  stage.frame();
  expect(x()).toBeCloseTo(0.5 + 1.5 * eased(1 / 8));
  stage.frames(7);
  expect(x()).toBeCloseTo(2);
});

it('cuts out of a running blend', () => {
  stage.show(1, 0.5, null);
  stage.frames(4);
  stage.show(2, 0, null);
  stage.frame();
  expect(x()).toBeCloseTo(2);
  expect(stage.brain.IsBlending).toBe(false);
  expect(cuts).toBe(1);
});

it('lets the outgoing camera follow its target during a blend', () => {
  stage.close();
  stage = new TestScene('home');
  stage.show(0, 0);
  stage.frame();
  const finish = stage.scene.addChild(stage.target.clone());
  stage.show(1, 0.5, finish);
  const left = stage.virtual(0);
  stage.frame(20, () => {
    stage.target.transform.position = new Vec3(0, 0, 1);
  });
  expect(left.owner.active).toBe(false);
  expect(left.State.RawPosition.z).toBeGreaterThan(-12.28);
});

it('starts without damping if the scene is switched on again with the same live camera', () => {
  stage.close();
  stage = new TestScene('home');
  stage.show(0, 0);
  stage.target.transform.position = new Vec3(0, 0, 200);
  stage.frames(5);
  stage.scene.running = false;
  stage.scene.running = true;
  stage.target.transform.position = new Vec3(0, 0, 0);
  stage.show(0, 0);
  stage.frame();
  expect(stage.place[2]).toBeCloseTo(-12.284, 3);
});

it('leaves the engine camera where it is while no virtual camera is active', () => {
  const before = stage.place;
  for (const index of [0, 1, 2, 3]) stage.virtual(index).owner.active = false;
  stage.frames(2);
  expect(stage.place).toEqual(before);
});
