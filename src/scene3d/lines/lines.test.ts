/*
 * Builds a line node from hierarchy properties, clones it and draws the clone through a draw list.
 * This covers the mesh data as well as the transform that the batch receives.
 */
import { expect, test } from 'vitest';
import { Vec3 } from '../../engine';
import { buildHierarchy } from '../files/build-hierarchy';
import type { Batch } from '../render/batches/batch';
import { DrawList } from '../render/draw-list';
import { Camera } from '../tree/camera';
import { Scene3D } from '../tree/scene';
import type { LineNode } from './line-node';

test('a line connects its points in local or world space, and a clone has its own points', () => {
  const points: [number, number, number][] = [
    [0, 0, 0],
    [2, 0, 0],
    [2, 3, 0],
  ];
  const node = buildHierarchy({ type: 'LineSprite3D', props: { points, color: [1, 0, 0] } }) as LineNode;
  const scene = new Scene3D();
  const camera = scene.addChild(new Camera()) as Camera;
  camera.transform.localPosition = new Vec3(0, 0, 20);
  const copy = scene.addChild(node.clone()) as LineNode;
  copy.transform.localPositionX = 5;
  // Gives the clone two points; the original must keep its three.
  copy.line.set([new Vec3(0, 0, 0), new Vec3(0, 1, 0)]);
  expect([node.line.points.length, copy.line.points.length]).toEqual([3, 2]);
  expect([...node.line.mesh!.data.indices]).toEqual([0, 1, 1, 2]);
  expect([...node.line.mesh!.data.colors!.slice(0, 4)]).toEqual([255, 0, 0, 255]);
  const list = new DrawList();
  // Draws one frame and returns the instance count, the line flag and the instance's x position.
  const placeOf = () => {
    list.view.take(camera, 1);
    list.begin();
    list.gather(scene.drawables);
    const [batch] = list.finish() as readonly Batch[];
    return [batch.count, batch.mesh.data.lines, batch.data[3]];
  };
  // The original was not added to the scene, so one instance is drawn, at the clone's x of 5.
  expect(placeOf()).toEqual([1, true, 5]);
  copy.line.inWorld = true;
  // In world space the clone's own position no longer counts.
  expect(placeOf()).toEqual([1, true, 0]);
});
