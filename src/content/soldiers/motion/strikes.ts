import { type Key, keyed, type Motion, type Pose } from './pose';
import type { Stance } from './stances';

/**
 * Time in seconds at which the weapon reaches the target. It stays there until `blow` (see `attack`), because the game
 * modes count the hit at different times.
 */
const TOUCH = 0.39;

const STRIKES: Partial<Record<Stance, { back: Partial<Pose>; touch: Partial<Pose>; deep: Partial<Pose> }>> = {
  // Swings out over the left shoulder, then across and down.
  sword: {
    back: {
      hips: [0.03, -0.03, -0.08],
      hipsTurn: [0, 18, 0],
      chest: [-10, 38, 0],
      head: [6, -44, 0],
      handL: [0.42, 1.08, -0.1],
      handLTurn: [-62, 0, -20],
      handR: [-0.3, 0.74, 0.3],
      footL: [0.04, 0, -0.12],
    },
    touch: {
      hips: [-0.02, -0.06, 0.16],
      hipsTurn: [6, -16, 0],
      chest: [16, -30, 0],
      head: [-12, 36, 0],
      handL: [0.2, 0.72, 0.5],
      handLTurn: [72, 0, 18],
      handR: [-0.42, 0.62, -0.12],
      footL: [0.02, 0, 0.26],
      footR: [-0.02, 0, -0.1],
    },
    deep: {
      hips: [-0.03, -0.12, 0.2],
      hipsTurn: [10, -24, 0],
      chest: [24, -36, 0],
      head: [-22, 46, 0],
      handL: [0.06, 0.52, 0.5],
      handLTurn: [74, 0, 34],
      handR: [-0.46, 0.7, -0.16],
      footL: [0.02, 0, 0.28],
      footR: [-0.02, 0.02, -0.14],
    },
  },
  // Lifts the weapon over the head with both hands, then strikes straight down.
  hammer: {
    back: {
      hips: [0, 0.03, -0.08],
      hipsTurn: [-6, 0, 0],
      chest: [-20, 0, 0],
      head: [12, 0, 0],
      handL: [0.08, 1.36, -0.02],
      handLTurn: [-74, 0, 0],
      footL: [0.04, 0, 0.06],
    },
    touch: {
      hips: [0, -0.08, 0.14],
      hipsTurn: [12, 0, 0],
      chest: [22, 0, 0],
      head: [-22, 0, 0],
      handL: [0.06, 0.74, 0.5],
      handLTurn: [52, 0, 0],
      footL: [0.04, 0, 0.24],
      footR: [-0.04, 0, -0.08],
    },
    deep: {
      hips: [0, -0.16, 0.16],
      hipsTurn: [18, 0, 0],
      chest: [30, 0, 0],
      head: [-36, 0, 0],
      handL: [0.05, 0.56, 0.5],
      handLTurn: [40, 0, 0],
      footL: [0.04, 0, 0.26],
      footR: [-0.04, 0.02, -0.12],
    },
  },
  // Draws the spear back at chest height, then thrusts it far forward.
  spear: {
    back: {
      hips: [0.02, -0.06, -0.12],
      hipsTurn: [0, 26, 0],
      chest: [-4, 34, 0],
      head: [4, -54, 0],
      handL: [0.4, 0.8, -0.12],
      handLTurn: [84, -50, 0],
      handR: [-0.24, 0.76, 0.34],
      footL: [0.04, 0, -0.14],
    },
    touch: {
      hips: [0, -0.07, 0.2],
      hipsTurn: [6, -22, 0],
      chest: [10, -26, 0],
      head: [-10, 42, 0],
      handL: [0.26, 0.82, 0.46],
      handLTurn: [84, 42, 0],
      handR: [-0.42, 0.68, -0.1],
      footL: [0.02, 0, 0.3],
      footR: [-0.02, 0, -0.12],
    },
    deep: {
      hips: [0, -0.11, 0.28],
      hipsTurn: [10, -26, 0],
      chest: [14, -32, 0],
      head: [-16, 50, 0],
      handL: [0.24, 0.8, 0.54],
      handLTurn: [80, 50, 0],
      handR: [-0.46, 0.74, -0.14],
      footL: [0.02, 0, 0.34],
      footR: [-0.02, 0.02, -0.16],
    },
  },
};

/** Clip for an attack, whose hit counts after `blow` seconds. */
export function attack(base: Pose, stance: Stance, blow: number): Motion {
  const { back, touch, deep } = STRIKES[stance]!;
  const keys: Key[] = [
    [0, {}],
    [0.2, back],
    [0.29, { ...back, hips: [back.hips![0], back.hips![1] - 0.02, back.hips![2] - 0.02] }],
    [TOUCH, touch],
  ];
  if (blow - TOUCH > 0.15) keys.push([blow - 0.07, { ...touch, hips: [0, -0.03, 0.15] }]);
  keys.push([blow, deep], [blow + 0.16, deep], [blow + 0.46, {}], [1.3, {}]);
  return keyed(base, keys, false, 20);
}
