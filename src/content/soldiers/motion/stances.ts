import type { Pose } from './pose';

/** How a soldier carries his weapon. It determines the clips for attacks and shots. */
export type Stance = 'sword' | 'hammer' | 'spear' | 'bow' | 'gun' | 'staff' | 'cannon';

const RELAXED: Pose = {
  hips: [0, 0, 0],
  hipsTurn: [0, 0, 0],
  chest: [0, 0, 0],
  head: [0, 0, 0],
  handL: [0.35, 0.6, 0.12],
  handLTurn: [30, 0, -12],
  handR: [-0.35, 0.6, 0.1],
  handRTurn: [0, 0, 0],
  footL: [0.02, 0, 0.02],
  footLTurn: [0, 12, 0],
  footR: [-0.02, 0, 0],
  footRTurn: [0, -12, 0],
};

/** Resting pose of each stance, on which all clips are based. */
export const STANCES: Record<Stance, Pose> = {
  sword: RELAXED,
  // Both hands in front of the belly, the heavy end over the left shoulder.
  hammer: { ...RELAXED, chest: [0, -8, 0], handL: [0.26, 0.62, 0.24], handLTurn: [-12, 0, -38] },
  spear: { ...RELAXED, handL: [0.38, 0.62, 0.14], handLTurn: [4, 0, -4] },
  bow: { ...RELAXED, handL: [0.34, 0.62, 0.2], handLTurn: [18, -10, -18] },
  // Held with both hands, the muzzle a little down.
  gun: { ...RELAXED, chest: [0, 14, 0], handL: [0.12, 0.62, 0.26], handLTurn: [14, -16, 0] },
  staff: { ...RELAXED, handL: [0.37, 0.64, 0.16], handLTurn: [6, 0, -6] },
  // The barrel lies on the left shoulder.
  cannon: { ...RELAXED, handL: [0.3, 0.76, 0.16], handLTurn: [-6, 0, 0], handR: [-0.3, 0.62, 0.18] },
};
