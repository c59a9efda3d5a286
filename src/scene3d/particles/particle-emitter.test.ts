/*
 * Runs emitters in a small scene and checks what reaches the draw list, or how many particles are
 * alive. `emit` puts an emitter into the scene, time is advanced by hand, and `picture` draws a
 * frame and reads positions and sizes back from the instance data. Expected places follow from the
 * fixed settings in `spark`, whose single particle flies along +z.
 */
import { beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import type { Batch } from '../render/batches/batch';
import { DrawList } from '../render/draw-list';
import { PlainMaterial } from '../render/materials/kinds';
import { Camera } from '../tree/camera';
import { Node3D } from '../tree/node';
import { Scene3D } from '../tree/scene';
import type { EmitterSettings } from './emitter-settings';
import { ParticleEmitter } from './particle-emitter';

const smoke = PlainMaterial.of('Particle');
/**
 * The burst sets the default rate to 0, so a run emits exactly one particle.
 */
const spark: EmitterSettings = {
  looping: false,
  lifetime: 1,
  speed: 2,
  size: 0.5,
  bursts: [{ time: 0, min: 1, max: 1 }],
  scaling: 'hierarchy',
};

let scene: Scene3D;
let camera: Camera;
let list: DrawList;

// A fresh scene for each test keeps emitters of earlier tests out of the picture.
beforeEach(() => {
  scene = new Scene3D();
  camera = new Camera();
  camera.transform.localPosition = new Vec3(0, 0, 20);
  scene.addChild(camera);
  list = new DrawList();
});

function emit(settings: EmitterSettings): ParticleEmitter {
  const emitter = new Node3D().addComponent(ParticleEmitter);
  // The settings must be in place before the node joins the scene, because `onEnable` reads
  // `playOnAwake`.
  emitter.settings = settings;
  emitter.material = smoke;
  scene.addChild(emitter.owner as Node3D);
  return emitter;
}

/** Returns the position and size of every particle that the camera sees, and the number of draw calls. */
function picture() {
  list.view.take(camera, 1);
  list.begin();
  list.gather(scene.drawables);
  const batches = list.finish() as readonly Batch[];
  // An instance takes 20 numbers. Elements 3, 7 and 11 hold its position; 0, 4 and 8 hold its x
  // axis, whose length is the size. Rounding hides the error of 32-bit numbers.
  const particles = batches.flatMap(({ data, count }) =>
    Array.from({ length: count }, (_, i) => ({
      place: [3, 7, 11].map((row) => Math.round(data[i * 20 + row] * 1000) / 1000),
      size: Math.round(Math.hypot(data[i * 20], data[i * 20 + 4], data[i * 20 + 8]) * 1000) / 1000,
    })),
  );
  return { draws: batches.length, particles };
}

it('both a restart and a stop remove the old particles', () => {
  const emitter = emit(spark);
  // The first step emits the particle but doesn't move it, since moving comes before emitting. The
  // second step then takes it 2 * 0.5 = 1 along z.
  scene.runAnimators(0.01);
  scene.runAnimators(0.5);
  expect(picture().particles).toEqual([{ place: [0, 0, 1], size: 0.5 }]);
  emitter.play();
  scene.runAnimators(0.01);
  expect(picture().particles).toEqual([{ place: [0, 0, 0], size: 0.5 }]);
  emitter.stop();
  scene.runAnimators(0.01);
  expect(picture().particles).toEqual([]);
});

it('a scaled parent scales positions, sizes and speeds, but not gravity', () => {
  const emitter = emit({ ...spark, gravity: 1 / 9.81 });
  const root = scene.addChild(new Node3D());
  root.transform.localScale = new Vec3(0.1, 0.1, 0.1);
  root.addChild(emitter.owner);
  emitter.owner.transform.localPosition = new Vec3(3, 0, 0);
  // Starts again, now that the emitter is below the scaled parent.
  emitter.play();
  scene.runAnimators(0.01);
  scene.runAnimators(0.5);
  // The parent's scale turns x = 3 into 0.3, the size 0.5 into 0.05 and the way of 1 along z into
  // 0.1. Gravity is 1 here: half a second adds a speed of 0.5, which moves the particle down by
  // 0.25 world units, unscaled.
  expect(picture().particles).toEqual([{ place: [0.3, -0.25, 0.1], size: 0.05 }]);
});

it('world-space particles stay behind when the emitter moves, local ones follow it', () => {
  const emitters = [emit({ ...spark, speed: 0, space: 'world' }), emit({ ...spark, speed: 0 })];
  scene.runAnimators(0.01);
  for (const { owner } of emitters) owner.transform.localPosition = new Vec3(0, 4, 0);
  expect(picture().particles.map(({ place }) => place[1])).toEqual([0, 4]);
});

it('a hundred copies of an effect need one draw call', () => {
  for (let i = 0; i < 100; i++) emit(spark);
  scene.runAnimators(0.01);
  const { draws, particles } = picture();
  expect([draws, particles.length]).toEqual([1, 100]);
});

it('rate, cycles, delay and maximum determine the number of particles', () => {
  const count = (settings: Partial<EmitterSettings>, seconds: number) => {
    // The long lifetime keeps particles from dying during the count.
    const emitter = emit({ lifetime: 100, ...settings });
    for (let i = 0; i < seconds * 100; i++) emitter.advance(0.01);
    return emitter.count;
  };
  const burst = [{ time: 0.5, min: 3, max: 3 }];
  // The default rate of 10 per second gives 20.5, and the half particle is still owed.
  expect(count({}, 2.05)).toBe(20);
  expect(count({ rate: 4, looping: false }, 3)).toBe(4);
  // The cycle of one second repeats, so the burst comes at 0.5, 1.5 and 2.5 seconds, with 3
  // particles each.
  expect(count({ bursts: burst }, 2.6)).toBe(9);
  // After the delay the cycle is only 0.4 seconds old, too early for the burst at 0.5.
  expect(count({ bursts: burst, delay: 0.3 }, 0.7)).toBe(0);
  expect(count({ rate: 50, max: 7 }, 1)).toBe(7);
  expect(count({ playOnAwake: false }, 1)).toBe(0);
});

it('a burst can have any number of particles in its range, but never 0', () => {
  const counts = (min: number, max: number) => {
    const emitter = emit({ ...spark, bursts: [{ time: 0, min, max }] });
    // With 200 restarts, it is practically certain that each possible count turns up.
    const seen = Array.from({ length: 200 }, () => {
      emitter.play();
      emitter.advance(0.01);
      return emitter.count;
    });
    return [...new Set(seen)].sort();
  };
  expect(counts(2, 3)).toEqual([2, 3]);
  // One third of the range 0 to 1 leaves no room for a count below 1.
  expect(counts(0, 1)).toEqual([1]);
});
