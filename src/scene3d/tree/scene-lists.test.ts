/*
 * Checks that a figure's components join and leave the scene's run lists together with their node.
 */
import { expect, test } from 'vitest';
import { Animator } from '../render/components/animator';
import { MeshRenderer } from '../render/components/mesh-renderer';
import { Node3D } from './node';
import { Scene3D } from './scene';

test('a figure that leaves the scene is neither drawn nor animated any more', () => {
  const scene = new Scene3D();
  const figure = new Node3D();
  figure.addComponent(MeshRenderer);
  figure.addComponent(Animator);
  const sizes = () => [scene.scripts.size, scene.animators.size, scene.drawables.size];
  // `onAwake` runs only once per component, so the second round shows that the lists are joined
  // again on each enabling.
  for (let round = 0; round < 2; round++) {
    scene.addChild(figure);
    expect(sizes()).toEqual([2, 1, 1]);
    figure.removeSelf();
    expect(sizes()).toEqual([0, 0, 0]);
  }
});
