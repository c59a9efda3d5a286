import type { AnimatorState, NodeRecord } from '../../scene3d';
import { body, box, node, skinnedNode, withProps } from '../kit/tree';
import type { SoldierModel } from './models';
import { skeletonNodes } from './skeleton/bones';

/** Files that a soldier's node tree refers to, relative to the tree's own file. */
interface SoldierFiles {
  mesh: string;
  poses: string;
  weaponMesh: string;
  material(name: string): string;
}

/** Node tree of a soldier. The game expects the model as the root's first child, with the skeleton before the mesh. */
export function soldierTree(model: SoldierModel, states: AnimatorState[], files: SoldierFiles): NodeRecord {
  const { name, box: size, slots, weapon } = model;
  const [width, height] = size;
  const inHand = weapon ? [skinnedNode('Weapon_1', files.weaponMesh, [files.material(weapon)])] : [];
  const animator = { type: 'Animator', poses: files.poses, states };
  const skin = skinnedNode('player', files.mesh, slots.map(files.material));
  const figure = node(name, { components: [animator] }, [
    skeletonNodes(inHand),
    model.shadows ? withProps(skin, { castShadow: true, receiveShadows: true }) : skin,
  ]);
  const shape = box([0, height / 2, 0], [width, height, width]);
  return node(name, { components: [body(false, shape)] }, [figure]);
}
