import type { NodeRecord } from '../../../scene3d';
import { node } from '../../kit/tree';

interface BoneTree {
  [name: string]: BoneTree;
}

const leg = (side: string): BoneTree => ({
  [`${side} Thigh`]: { [`${side} Calf`]: { [`${side} Foot`]: { [`${side} Toe0`]: {} } } },
});
const arm = (side: string): BoneTree => ({
  [`${side} Clavicle`]: { [`${side} UpperArm`]: { [`${side} Forearm`]: { [`${side} Hand`]: {} } } },
});

/** The one skeleton of all soldiers. Names go without their common beginning here. */
const TREE: BoneTree = {
  Pelvis: { Spine: { ...leg('L'), ...leg('R'), Neck: { Head: {}, ...arm('L'), ...arm('R') } } },
};

const ROOT = 'Bip001';
/** As the pose and mesh files name a bone. */
export const fullName = (bone: string): string => `${ROOT} ${bone}`;

/** Parents come before their children. */
export const BONES: string[] = listed(TREE);

function listed(tree: BoneTree): string[] {
  return Object.entries(tree).flatMap(([name, below]) => [name, ...listed(below)]);
}

/** The skeleton's nodes: they stand in the tree for their names only, the poses come from a texture. */
export function skeletonNodes(inHand: NodeRecord[]): NodeRecord {
  const build = (tree: BoneTree): NodeRecord[] =>
    Object.entries(tree).map(([name, below]) =>
      node(fullName(name), {}, name === 'L Hand' ? inHand : build(below)),
    );
  return node(ROOT, {}, build(TREE));
}
