import { type Key, keyed, type Motion, type Pose } from './pose';
import type { Stance } from './stances';

interface Shot {
  /** Aiming pose, held until shortly before the shot. */
  aim: Partial<Pose>;
  /** Pose just before the shot; `aim` if missing. */
  ready?: Partial<Pose>;
  /** Pose right after the shot, such as the recoil of a gun. */
  kick: Partial<Pose>;
}

const SHOTS: Partial<Record<Stance, Shot>> = {
  // Stands sideways, with the bow arm stretched out and the other hand at the cheek.
  bow: {
    aim: {
      hipsTurn: [0, -34, 0],
      chest: [0, -20, 0],
      head: [0, 50, 0],
      handL: [0.5, 0.92, 0.34],
      handLTurn: [0, 54, 0],
      handR: [0.2, 0.92, 0.34],
      footL: [0.04, 0, 0.12],
      footR: [-0.04, 0, -0.08],
    },
    ready: {
      hips: [0, -0.03, -0.03],
      hipsTurn: [-2, -38, 0],
      chest: [-4, -22, 0],
      head: [0, 56, -6],
      handL: [0.54, 0.94, 0.36],
      handLTurn: [0, 60, 0],
      handR: [-0.24, 0.92, 0.16],
      footL: [0.04, 0, 0.12],
      footR: [-0.04, 0, -0.08],
    },
    kick: {
      hips: [0, -0.01, 0.04],
      hipsTurn: [2, -34, 0],
      chest: [4, -26, 0],
      head: [0, 56, 0],
      handL: [0.54, 0.88, 0.38],
      handLTurn: [16, 58, 0],
      handR: [-0.5, 0.98, -0.04],
      footL: [0.04, 0, 0.12],
      footR: [-0.04, 0, -0.08],
    },
  },
  // Raises the gun to the cheek, then the shot kicks it back.
  gun: {
    aim: {
      hips: [0, -0.04, 0.02],
      chest: [6, 24, 0],
      head: [-2, -22, 8],
      handL: [0.16, 0.86, 0.24],
      handLTurn: [-6, -24, 0],
      footL: [0.04, 0, -0.08],
      footR: [-0.04, 0, 0.12],
    },
    kick: {
      hips: [0, -0.06, -0.1],
      chest: [-12, 28, 0],
      head: [2, -26, 4],
      handL: [0.18, 0.84, 0.16],
      handLTurn: [-14, -28, 0],
      footL: [0.04, 0, -0.1],
      footR: [-0.04, 0.03, 0.1],
    },
  },
  // Raises the staff, then brings it down to point at the target.
  staff: {
    aim: {
      hips: [0, 0.02, -0.04],
      hipsTurn: [-4, 14, 0],
      chest: [-14, 14, 0],
      head: [-8, -20, 0],
      handL: [0.38, 1.18, 0.06],
      handLTurn: [-26, 0, -10],
      handR: [-0.42, 0.98, 0.2],
    },
    kick: {
      hips: [0, -0.08, 0.12],
      hipsTurn: [8, -12, 0],
      chest: [14, -24, 0],
      head: [-12, 30, 0],
      handL: [0.24, 0.84, 0.5],
      handLTurn: [62, 0, 8],
      handR: [-0.46, 0.8, -0.06],
      footL: [0.03, 0, 0.2],
      footR: [-0.03, 0, -0.08],
    },
  },
  // The barrel stays on the shoulder; the shot pushes the whole soldier back.
  cannon: {
    aim: {
      hips: [0, -0.08, 0.06],
      hipsTurn: [8, 0, 0],
      chest: [4, 6, 0],
      head: [-8, -4, -8],
      handL: [0.3, 0.8, 0.2],
      handLTurn: [-12, -6, 0],
      handR: [-0.34, 0.66, 0.24],
      footL: [0.05, 0, 0.14],
      footR: [-0.05, 0, -0.12],
    },
    kick: {
      hips: [0, -0.1, -0.16],
      hipsTurn: [-10, 4, 0],
      chest: [-14, 8, 0],
      head: [8, -8, -6],
      handL: [0.32, 0.86, 0.1],
      handLTurn: [-30, -6, 0],
      handR: [-0.46, 0.84, 0.2],
      footL: [0.05, 0.05, 0.06],
      footR: [-0.05, 0, -0.16],
    },
  },
};

/** Clip for a shot, which is fired after `shot` seconds. */
export function skill(base: Pose, stance: Stance, shot: number): Motion {
  const { aim, ready = aim, kick } = SHOTS[stance]!;
  const keys: Key[] = [
    [0, {}],
    [shot * 0.45, aim],
    [shot - 0.04, ready],
    [shot + 0.04, kick],
    [shot + 0.14, kick],
    [shot + 0.5, {}],
    [1.25, {}],
  ];
  return keyed(base, keys, false, 20);
}
