/*
 * Flies a trail node through a scene built anew for each test and checks the bounds of its ribbon
 * mesh. Steps run only the animators, which record points; the mesh is written later, when the
 * draw list gathers the drawables. Bounds are therefore read only after a gather, as `drawn` does.
 */
import { beforeEach, expect, test } from 'vitest';
import { Vec3 } from '../../engine';
import { DrawList } from '../render/draw-list';
import { PlainMaterial } from '../render/materials/kinds';
import { Camera } from '../tree/camera';
import { Scene3D } from '../tree/scene';
import { TrailNode } from './trail-node';

let scene: Scene3D;
let node: TrailNode;
const camera = new Camera();
const list = new DrawList();

beforeEach(() => {
  scene = new Scene3D();
  scene.addChild(camera);
  camera.transform.position = new Vec3(0, 0, 30);
  node = new TrailNode();
  Object.assign(node.trail, { time: 0.95, minVertexDistance: 0.5, width: 2 });
  node.trail.sharedMaterials = [PlainMaterial.of('Trail')];
  scene.addChild(node);
});

/** Moves the node by one unit in each step, which takes 0.1 seconds. */
function fly(steps: number): void {
  for (let i = 0; i < steps; i++) {
    node.transform.localPositionX += 1;
    scene.runAnimators(0.1);
  }
}

/** Bounding box of the ribbon: lowest x and y, highest x and y. Null if nothing is drawn. */
function drawn(): number[] | null {
  list.view.take(camera, 1);
  list.begin();
  list.gather(scene.drawables);
  const [batch] = list.finish();
  // With a path of zero length the renderer returns before it writes the mesh, whose bounds would
  // still be those of an earlier call.
  if (!batch) return null;
  const { min, max } = node.trail.mesh!.data;
  return [...min.slice(0, 2), ...max.slice(0, 2)].map((value) => Math.round(value * 10) / 10);
}

test('a ribbon follows the path of its node in the given width, and disappears after its time', () => {
  scene.runAnimators(0.1);
  expect(drawn()).toBeNull();
  fly(4);
  expect(drawn()).toEqual([0, -1, 4, 1]);
  fly(10);
  // The point at x has an age of (14 - x) * 0.1 seconds: 0.9 at x = 5, still below 0.95, but 1.0
  // at x = 4, so that one is gone.
  expect(drawn()).toEqual([5, -1, 14, 1]);
  for (let i = 0; i < 11; i++) scene.runAnimators(0.1);
  expect(drawn()).toBeNull();
});

test('a trail starts anew at its node when it is cleared or its node is activated again', () => {
  fly(5);
  node.trail.clear();
  expect(drawn()).toBeNull();
  fly(3);
  // Each step moves the node before a point is recorded, so the new trail begins at 6, not at 5,
  // where it was cleared.
  expect(drawn()).toEqual([6, -1, 8, 1]);
  node.active = false;
  node.transform.localPositionX = -5;
  node.active = true;
  fly(2);
  expect(drawn()).toEqual([-4, -1, -3, 1]);
});

test('clones have a ribbon of their own, and local points are drawn relative to `tag_pos`', () => {
  const copy = scene.addChild(node.clone()) as TrailNode;
  expect(copy.trail.width).toBe(2);
  expect(copy.trail.mesh).not.toBe(node.trail.mesh);
  const material = node.trail.sharedMaterial!;
  material.setDefine('LOCAL', true);
  material.setVector('tag_pos', [0, 5, 0]);
  fly(2);
  expect(drawn()).toEqual([1, 4, 2, 6]);
});
