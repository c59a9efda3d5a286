/*
 * Builds the looping clips for waiting and victory and the one-off clip for defeat from a stance's
 * resting pose. Each key pose lists only what changes; `keyed` takes the rest from `base` and
 * interpolates. A listed value replaces the one in `base`, so an offset from the stance has to be
 * added before it goes into a key.
 */
import { plus } from '../../kit/vectors';
import { keyed, type Motion, type Pose } from './pose';

/** Clip for waiting: the soldier breathes, and looks to the side now and then. */
export function idle(base: Pose): Motion {
  // Chest and hands are added to `base` so that each stance keeps its shape: the gun's chest [0,
  // 14, 0] becomes [-4, 14, 0] at `deep` 1. Hips and head can be plain values because every stance
  // has them at 0.
  const breath = (time: number, deep: number, look: number): [number, Partial<Pose>] => [
    time,
    {
      hips: [0, -0.036 * deep, 0],
      chest: plus(base.chest, [-4 * deep, 0, 0]),
      head: [3 * deep, look, look * 0.3],
      handL: plus(base.handL, [0.012 * deep, -0.025 * deep, 0]),
      handR: plus(base.handR, [-0.012 * deep, -0.025 * deep, 0]),
    },
  ];
  // The last key equals the first, so the loop closes without a jump.
  const keys = [
    breath(0, 0, 0),
    breath(0.45, 1, -4),
    breath(0.9, 0, -9),
    breath(1.35, 1, 5),
    breath(1.8, 0, 0),
  ];
  return keyed(base, keys, true, 8);
}

/** Clip for a defeat: the soldier is thrown up and back, lands flat with a bounce, and lies still within a second. */
export function dead(base: Pose): Motion {
  // The feet need turns of their own, because they don't follow the hips.
  const lying: Partial<Pose> = {
    hips: [0, -0.3, -0.3],
    hipsTurn: [-88, 0, 0],
    chest: [-4, 0, 0],
    head: [10, 0, 14],
    handL: [0.52, 0.78, 0],
    handLTurn: [-80, 0, -70],
    handR: [-0.52, 0.74, 0],
    footL: [0.1, 0.06, 0.02],
    footLTurn: [-78, 30, 0],
    footR: [-0.1, 0.06, 0.04],
    footRTurn: [-82, -30, 0],
  };
  // The hips land at 0.46 s with the feet still up, bounce from -0.3 to -0.24 and settle at 0.72
  // s. The last key isn't empty, so the soldier stays down instead of returning to his stance.
  return keyed(
    base,
    [
      [0, {}],
      [
        0.1,
        {
          hips: [0, 0.05, -0.08],
          chest: [-22, 0, 0],
          head: [-20, 0, 0],
          handL: [0.5, 0.95, 0.1],
          handR: [-0.5, 0.95, 0.1],
        },
      ],
      [
        0.28,
        {
          ...lying,
          hips: [0, 0.16, -0.26],
          hipsTurn: [-48, 0, 0],
          head: [22, 0, 0],
          footL: [0.08, 0.3, 0.24],
          footR: [-0.08, 0.22, 0.26],
          footLTurn: [-50, 10, 0],
          footRTurn: [-40, -10, 0],
        },
      ],
      [0.46, { ...lying, footL: [0.1, 0.34, 0], footR: [-0.1, 0.26, 0.04], head: [24, 0, 10] }],
      [0.58, { ...lying, hips: [0, -0.24, -0.32], hipsTurn: [-84, 0, 0] }],
      [0.72, lying],
      [0.95, { ...lying, head: [6, 0, 20] }],
    ],
    false,
    15,
  );
}

/** Clip for a victory: the soldier jumps for joy twice, with his weapon raised. */
export function win(base: Pose): Motion {
  const crouch: Partial<Pose> = {
    hips: [0, -0.13, 0],
    hipsTurn: [10, 0, 0],
    chest: [12, 0, 0],
    head: [-8, 0, 0],
    handL: [0.36, 0.56, 0.16],
    handLTurn: [34, 0, -14],
    handR: [-0.36, 0.56, 0.12],
  };
  // `side` is 1 or -1 and swaps the legs and the twist between the two jumps; the weapon stays
  // raised in both.
  const up = (side: number): Partial<Pose> => ({
    hips: [0, 0.26, 0],
    hipsTurn: [-4, side * 18, 0],
    chest: [-10, side * 10, side * -6],
    head: [-14, 0, side * 10],
    handL: [0.36, 1.34, 0.04],
    handLTurn: [-6, 0, -16],
    handR: [-0.38, side > 0 ? 1.3 : 1.02, 0.06],
    footL: [0.04, 0.24, side > 0 ? -0.12 : 0.06],
    footLTurn: [side > 0 ? 45 : -10, 10, 0],
    footR: [-0.04, 0.24, side > 0 ? 0.06 : -0.12],
    footRTurn: [side > 0 ? -10 : 45, -10, 0],
  });
  const landed: Partial<Pose> = {
    ...crouch,
    hips: [0, -0.1, 0],
    handL: [0.4, 0.95, 0.12],
    handR: [-0.4, 0.9, 0.12],
  };
  return keyed(
    base,
    [
      [0, crouch],
      [0.24, up(1)],
      [0.34, { ...up(1), hips: [0, 0.27, 0] }],
      [0.56, { ...landed, footL: [0.02, 0, 0.02], footR: [-0.02, 0, 0] }],
      [0.7, { ...landed, hips: [0, -0.02, 0] }],
      [0.8, crouch],
      [1.04, up(-1)],
      [1.14, { ...up(-1), hips: [0, 0.27, 0] }],
      [1.36, { ...landed, footL: [0.02, 0, 0.02], footR: [-0.02, 0, 0] }],
      [1.5, { ...landed, hips: [0, -0.02, 0] }],
      [1.6, crouch],
    ],
    true,
    12,
  );
}
