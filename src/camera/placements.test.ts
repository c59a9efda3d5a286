import { afterEach, expect, it } from 'vitest';
import { Vec3 } from '../engine';
import { type Mode, stageOf, TestScene } from './testing/test-scenes';

let stage: TestScene;
afterEach(() => stage.close());

/** Expected position of each virtual camera: relative to its target, or in the world if it has none. */
const placements: [Mode, number, [number, number, number], number, number][] = [
  // mode, camera, position, downward pitch in degrees, near plane
  ['home', 0, [0, 7.482, -12.284], 18, 3],
  ['home', 1, [0, 21.16, -6.5], 57, 3],
  ['home', 2, [0, 11.384, -13.304], 29.5, 0.3],
  ['war', 0, [0, 2.091, -5.955], 5, 3],
  ['war', 1, [0, 24.222, -16.473], 41, 3],
  ['tower', 0, [0, 2, 4.45], 0, 0.3],
  ['tower', 1, [1.7, 2, 4.45], 0, 0.3],
  ['tower', 2, [3.4, 2, 4.45], 0, 0.3],
  ['tower', 3, [0, 0.35, 15], 0, 1],
];

it.each(placements)(
  '%s camera %i is at its expected position from the first frame on',
  (mode, index, seen, down, near) => {
    stage = new TestScene(mode);
    const { follows } = stageOf(mode).shots[index];
    const target = follows ? [3, 1, 40] : [0, 0, 0];
    stage.target.transform.position = new Vec3(target[0], target[1], target[2]);
    stage.show(index, 0, follows ? stage.target : null);
    for (const frames of [1, 30]) {
      stage.frames(frames);
      seen.forEach((value, axis) => {
        expect(stage.place[axis]).toBeCloseTo(value + target[axis], 3);
      });
    }

    const view = stage.camera.transform.getForward(new Vec3());
    const ahead = mode === 'tower' ? -1 : 1;
    const angle = (down * Math.PI) / 180;
    expect(view.x).toBeCloseTo(0, 5);
    expect(view.y).toBeCloseTo(-Math.sin(angle), 5);
    expect(view.z).toBeCloseTo(ahead * Math.cos(angle), 5);
    expect(stage.camera.transform.getUp(new Vec3()).y).toBeGreaterThan(0);

    expect(stage.camera).toMatchObject({ near, far: 1000, fieldOfView: 60 });
    const height = mode === 'tower' ? [6.2, 6, 6, 3][index] : 10;
    expect(stage.camera.orthographicVerticalSize).toBeCloseTo(height);
  },
);
