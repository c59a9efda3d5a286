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

/** Skeleton of all soldiers. Bone names are without their common prefix. */
const TREE: BoneTree = {
  Pelvis: { Spine: { ...leg('L'), ...leg('R'), Neck: { Head: {}, ...arm('L'), ...arm('R') } } },
};

const ROOT = 'Bip001';
/** Name of a bone as in the pose and mesh files. */
export const fullName = (bone: string): string => `${ROOT} ${bone}`;

/** All bones, parents before their children. */
export const BONES: string[] = listed(TREE);

function listed(tree: BoneTree): string[] {
  return Object.entries(tree).flatMap(([name, below]) => [name, ...listed(below)]);
}

/** Nodes of the skeleton. They never move: the poses come from a texture. `inHand` are the left hand's children. */
export function skeletonNodes(inHand: NodeRecord[]): NodeRecord {
  const build = (tree: BoneTree): NodeRecord[] =>
    Object.entries(tree).map(([name, below]) =>
      node(fullName(name), {}, name === 'L Hand' ? inHand : build(below)),
    );
  return node(ROOT, {}, build(TREE));
}
