import { afterEach, expect, test } from 'vitest';
import { loader } from '../../engine';
import { Node3D, ParticleEmitter, Scene3D } from '../../scene3d';
import { ResourceRegistry } from '../resources/resource-registry';
import { MergeRoot, ParticleMerge } from './particle-merge';
import { PoolSpec } from './pool-spec';

afterEach(() => {
  ParticleMerge.isOn = false;
});

/** An effect with two emitters. */
function effect(): Node3D {
  const node = new Node3D();
  node.name = 'spark';
  node.addComponent(ParticleEmitter).settings = { lifetime: 1, rate: 10 };
  node.addChild(new Node3D()).addComponent(ParticleEmitter).settings = { lifetime: 1, rate: 20 };
  return node;
}

const particles = (node: Node3D) => node.getComponent(ParticleEmitter)!.count;

test('an effect’s original is in the scene of its copies, leaves with the last one, and never plays', () => {
  const [run, board] = [new Scene3D(), new Scene3D()];
  const root = ParticleMerge.makeRoot(effect(), 20);
  const named = root.clone();
  named.name = 'mine';
  const copies = [ParticleMerge.addInstance(root), ParticleMerge.addInstance(root, named)];
  const merged = root.getComponent(MergeRoot)!;
  expect([merged.capacity, merged._showCount, root.parent]).toEqual([20, 0, null]);
  const holder = run.addChild(new Node3D()) as Node3D;
  for (const copy of copies) holder.addChild(copy);
  expect([merged._showCount, root.parent]).toEqual([2, run]);
  expect(copies.map(({ name }) => name)).toEqual(['spark', 'mine']);
  run.runAnimators(0.5);
  expect([particles(root), particles(copies[0]), particles(copies[1].getChildAt(0))]).toEqual([0, 5, 10]);
  copies[0].removeSelf();
  expect([merged._showCount, particles(copies[0])]).toEqual([1, 0]);
  board.addChild(copies[1]);
  expect([merged._showCount, root.parent]).toEqual([1, board]);
  board.destroy();
  expect([merged._showCount, root.parent, root.destroyed]).toEqual([0, null, false]);
});

test('with merging on, a pool for several copies of an effect adds their original to the scene', () => {
  ResourceRegistry.init({ m2: {}, rl: [[6001, 1, 'spark.lh', 0, 0, 0]] });
  loader.put(ResourceRegistry.Res(6001)!, effect());
  const scene = new Scene3D();
  const show = (limit: number) => {
    const spec = new PoolSpec({ id: 6001 }, 0);
    for (let i = 0; i < 3; i++) scene.addChild(spec.buildOne(false, limit) as Node3D);
    const shown = scene.children.map((node) => (node as Node3D).getComponent(MergeRoot)?._showCount);
    while (scene.children.length > 0) scene.children[0].removeSelf();
    return shown;
  };
  expect(show(5)).toEqual([undefined, undefined, undefined]);
  ParticleMerge.initMerge();
  expect(show(5)).toEqual([undefined, 3, undefined, undefined]);
  expect(show(1)).toEqual([undefined, undefined, undefined]);
});
