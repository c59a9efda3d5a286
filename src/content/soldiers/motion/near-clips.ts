import { keyed, type Motion, type Pose } from './pose';

/** Clip for a hit: the soldier is knocked back, and stands again within 570 ms. */
export function hit(base: Pose): Motion {
  return keyed(base, [
    [0, {}],
    [
      0.08,
      {
        hips: [0, -0.04, -0.16],
        hipsTurn: [-14, 0, 0],
        chest: [-20, 12, 0],
        head: [-24, 10, 8],
        handL: [0.48, 0.86, 0.24],
        handR: [-0.48, 0.9, 0.24],
        footL: [0.04, 0.06, 0.1],
      },
    ],
    [0.22, { hips: [0, -0.12, -0.12], chest: [18, 0, 0], head: [20, 0, -6], footL: [0.03, 0, 0.02] }],
    [0.38, { hips: [0, 0.02, -0.02], chest: [-4, 0, 0], head: [-6, 0, 0] }],
    [0.55, {}],
  ]);
}

/** Clip for an upgrade: the soldier crouches, jumps up with his weapon raised, and poses, within 1500 ms. */
export function up(base: Pose): Motion {
  const gather: Partial<Pose> = {
    hips: [0, -0.17, 0],
    hipsTurn: [12, 0, 0],
    chest: [18, 0, 0],
    head: [10, 0, 0],
    handL: [0.3, 0.5, 0.22],
    handR: [-0.3, 0.5, 0.22],
  };
  const proud: Partial<Pose> = {
    hips: [0, 0, 0],
    chest: [-12, 8, 0],
    head: [-12, -6, 0],
    handL: [0.4, 1.26, 0.06],
    handLTurn: [-4, 0, -10],
    handR: [-0.46, 0.72, 0.02],
    footL: [0.07, 0, 0.04],
    footR: [-0.07, 0, 0],
  };
  return keyed(
    base,
    [
      [0, {}],
      [0.2, gather],
      [
        0.42,
        {
          ...proud,
          hips: [0, 0.24, 0],
          footL: [0.08, 0.2, 0],
          footR: [-0.08, 0.2, 0],
          handR: [-0.44, 1.2, 0.06],
        },
      ],
      [0.6, { ...proud, hips: [0, -0.08, 0] }],
      [0.76, proud],
      [0.98, { ...proud, hips: [0, -0.03, 0], handL: [0.4, 1.2, 0.06] }],
      [1.16, proud],
      [1.48, {}],
    ],
    false,
    12,
  );
}

/** Clip for a soldier dropped by the player's finger: squashed on landing, steady within 400 ms. */
export function down(base: Pose): Motion {
  return keyed(
    base,
    [
      [
        0,
        {
          hips: [0, 0.14, 0],
          footL: [0.05, 0.12, 0.02],
          footR: [-0.05, 0.1, 0],
          handL: [0.46, 1.0, 0.1],
          handR: [-0.46, 1.0, 0.1],
        },
      ],
      [
        0.1,
        {
          hips: [0, -0.19, 0],
          chest: [20, 0, 0],
          head: [14, 0, 0],
          footL: [0.07, 0, 0.02],
          footR: [-0.07, 0, 0],
        },
      ],
      [0.24, { hips: [0, 0.03, 0], chest: [-4, 0, 0], head: [-6, 0, 0] }],
      [0.38, {}],
    ],
    false,
    20,
  );
}

/** Clip for a soldier carried by the player's finger: he hangs in the air, kicks and waves his arms. */
export function carried(base: Pose): Motion {
  const kick = (side: number): Partial<Pose> => ({
    hips: [0, 0.1, 0],
    hipsTurn: [6, side * 8, side * 5],
    chest: [-6, side * -8, 0],
    head: [4, 0, side * 8],
    handL: [0.46, 0.98 + side * 0.1, 0.1 + side * 0.08],
    handLTurn: [10, 0, -50],
    handR: [-0.46, 0.98 - side * 0.1, 0.1 - side * 0.08],
    footL: [0, 0.1 + side * 0.04, side * 0.17],
    footLTurn: [24 - side * 34, 0, 0],
    footR: [0, 0.1 - side * 0.04, side * -0.17],
    footRTurn: [24 + side * 34, 0, 0],
  });
  return keyed(
    base,
    [
      [0, kick(1)],
      [0.22, kick(-1)],
      [0.44, kick(1)],
    ],
    true,
    14,
  );
}
