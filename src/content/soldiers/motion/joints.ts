import type { Triple } from '../../../scene3d';
import { BONES } from '../skeleton/bones';

/** Positions of the joints at rest, with hanging arms, for a figure 1.6 units high. The right side is mirrored. */
const LEFT_AND_MIDDLE: Record<string, Triple> = {
  Pelvis: [0, 0.46, 0],
  Spine: [0, 0.54, 0],
  Neck: [0, 0.9, 0],
  Head: [0, 0.95, 0],
  'L Clavicle': [0.06, 0.86, 0],
  'L UpperArm': [0.19, 0.82, 0],
  'L Forearm': [0.28, 0.69, 0.01],
  'L Hand': [0.345, 0.56, 0.03],
  'L Thigh': [0.11, 0.42, 0],
  'L Calf': [0.115, 0.27, 0.01],
  'L Foot': [0.12, 0.11, 0],
  'L Toe0': [0.12, 0.04, 0.12],
};

/** Additional bones for parts that swing by themselves. They have no node in the skeleton. */
export const SWINGING = [
  { bone: 'Cape', parent: 'Neck', pivot: [0, 0.84, -0.15], tip: [0, 0.4, -0.26] },
  { bone: 'Crest', parent: 'Head', pivot: [0, 1.56, -0.05], tip: [0, 1.82, -0.2] },
] satisfies { bone: string; parent: string; pivot: Triple; tip: Triple }[];

/** Bones to which no part of a mesh is attached. */
const BARE = /Clavicle|Toe0/;

/** Bones in the pose files: those of the skeleton that move parts of a mesh, then the swinging ones. */
export const POSED_BONES: string[] = [
  ...BONES.filter((bone) => !BARE.test(bone)),
  ...SWINGING.map(({ bone }) => bone),
];

export function jointAt(bone: string): Triple {
  const own = LEFT_AND_MIDDLE[bone] ?? SWINGING.find((part) => part.bone === bone)?.pivot;
  if (own) return own;
  const [x, y, z] = LEFT_AND_MIDDLE[bone.replace('R ', 'L ')];
  return [-x, y, z];
}

export const boneNumber = (bone: string): number => {
  const number = POSED_BONES.indexOf(bone);
  if (number < 0) throw new Error(`No bone is called "${bone}"`);
  return number;
};
