import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Vec3, Vec4 } from '../../../engine';
import { Camera, InstanceBlock, Scene3D, SpriteLayer } from '../../../scene3d';
import { readShaders } from '../../testing/shaders';
import { UnlitAnim, UnlitText } from '.';

/** Sprite data of one draw call. */
interface SpriteDraw {
  count: number;
  data: Float32Array;
}

let scene: Scene3D;
let camera: Camera;
let sprites: UnlitAnim;

beforeAll(() => {
  readShaders();
  UnlitAnim.init();
  UnlitText.init();
});

beforeEach(() => {
  scene = new Scene3D();
  camera = scene.addChild(new Camera()) as Camera;
  sprites = new UnlitAnim();
  sprites.init(camera);
  // Two templates with an animation of half a second: the first repeats it, the second plays it once.
  sprites.templates = [1, 0].map((last) => [0, 2, 1, 1, 0, 0, 1, 0.5, 0, 2, 10 + last, 0.5, 1]);
});

/** Advances the scene's time and returns the draw calls for the sprites. */
function run(seconds = 0): SpriteDraw[] {
  scene.time += seconds;
  scene.runAnimators(seconds);
  const shown: SpriteDraw[] = [];
  const list = { view: { camera }, show: (draw: unknown) => shown.push(draw as SpriteDraw) };
  for (const layer of camera.components) if (layer instanceof SpriteLayer) layer.collect(list as never);
  return shown;
}

const placesX = ([{ count, data }]: SpriteDraw[]) => Array.from({ length: count }, (_, i) => data[i * 16]);

test('the 1025th sprite needs a second draw call; other cameras draw no sprites', () => {
  sprites.gs(
    Array.from({ length: 1025 }, (_, i) => new Vec4(i, 0, 0, 0)),
    [],
  );
  expect(run().map(({ count }) => count)).toEqual([1024, 1]);
  const list = { view: { camera: new Camera() }, show: vi.fn() };
  camera.getComponent(SpriteLayer)!.collect(list as never);
  expect(list.show).not.toHaveBeenCalled();
});

test('sprites are drawn in order without gaps, and free ids are reused', () => {
  for (let i = 0; i < 5; i++) sprites.g(0, i * 10, 0, 0);
  sprites.rec(2);
  sprites.rec(2);
  expect(placesX(run())).toEqual([0, 10, 30, 40]);
  expect(sprites.g(0, 99, 0, 0)).toBe(2);
  sprites.setPos(4, new Vec3(7, 8, 9));
  expect(placesX(run())).toEqual([0, 10, 99, 30, 7]);
  expect(sprites.getPos(4)).toEqual(new Vec3(7, 8, 9));
  sprites.recs();
  expect(run()).toEqual([]);
});

test('a sprite whose animation plays once is removed at its end, by the time of the scene', () => {
  sprites.g(0, 1, 0, 0);
  sprites.g(1, 2, 0, 0);
  expect(placesX(run(0.4))).toEqual([1, 2]);
  sprites.play(1);
  expect(placesX(run(0.4))).toEqual([1, 2]);
  expect(placesX(run(0.2))).toEqual([1]);
});

test('the callback of a flight runs once, after the sprite is removed, and may create sprites', () => {
  sprites._MoveTarget = new Vec4(1, 2, 3, 0);
  const heard: number[][] = [];
  const spawned: number[] = [];
  const first = sprites.g(0, 0, 0, 0);
  const second = sprites.g(0, 0, 0, 0);
  sprites.playMove(first, 500, (...arrival) => {
    heard.push(arrival);
    spawned.push(sprites.g(0, 50, 0, 0));
    sprites.playMove(spawned[0], 500, (...arrival) => heard.push(arrival));
  });
  sprites.playMove(second);
  run(0.4);
  expect(heard).toEqual([]);
  expect(placesX(run(0.2))).toEqual([50, 0]);
  expect(heard).toEqual([[first, 1, 2, 3]]);
  run(0.6);
  expect(heard).toEqual([
    [first, 1, 2, 3],
    [first, 1, 2, 3],
  ]);
  expect(run()).toEqual([]);
});

test('letters that play once are removed when growing and moving have ended', () => {
  sprites.reset();
  const text = new UnlitText();
  text.init(camera);
  text.templates = [[0, 1, 1, 1, 0, 0, 1, 1, 1, 1, 5, 0]];
  const id = text.g(0, 0, 0, 0, 7, 0.5);
  expect([...run(3)[0].data.subarray(11, 16)]).toEqual([5, 7.5, 0, 0.5, 0]);
  Object.assign(text, { _IsMove: true, _MTStart: 2, _MTDuan: 0.5 });
  text.play(id);
  expect(run(2.4)).toHaveLength(1);
  expect(run(0.2)).toHaveLength(0);
});

test('instance data must come in multiples of 16; clones keep easing and arc', () => {
  expect(() => new InstanceBlock().setMat4Array('a_Data', new Float32Array(24))).toThrow('multiple of 16');
  Object.assign(sprites, { _Tween: 3, _ArcH: 2 });
  const copy = sprites.clone();
  expect([copy._Tween, copy._ArcH, copy.hasDefine('_IsArcH'), new UnlitAnim()._Tween]).toEqual([
    3,
    2,
    true,
    -1,
  ]);
});
