import type { EmitterSettings, NodeRecord, Quadruple, Rgba, Triple } from '../../../scene3d';
import { burst, fadeFrom, nineFrames, type Part, partNode, upright } from '../../effects/part';
import type { PieceFile } from '../../kit/piece-file';
import { node } from '../../kit/tree';

const RAY = 10;

interface ChestLook {
  /** Rotation of both the box and the lid. `hinge` is the position of the lid, at the box's upper back edge. */
  rotation: Quadruple;
  hinge: Triple;
  material: string;
  /** Minimum and maximum number of particles in the flash. */
  flashes: [number, number];
}

const CHESTS: Record<1 | 2, ChestLook> = {
  1: {
    rotation: [0, 0.3826834, 0, -0.9238796],
    hinge: [0.0522, 0.0734, -0.0522],
    material: 'Box_1',
    flashes: [1, 1],
  },
  2: {
    rotation: [0, 0.5, 0, -0.8660254],
    hinge: [0.0689, 0.0731, -0.0399],
    material: 'Box_3',
    flashes: [2, 3],
  },
};

const inWorld: Partial<EmitterSettings> = { space: 'world', scaling: 'hierarchy', max: 100 };

/** Effect of the opening chest: a flash, a glow and a spray of stars. */
const flash = (flashes: [number, number]): Part => ({
  name: 'effect_chest',
  material: 'small/effect_nova_3x3_spritesheet',
  at: [0, 0.115, 0.228],
  emitter: {
    ...inWorld,
    ...burst(...flashes),
    lifetime: 0.3,
    speed: 0,
    size: [0.5, 1],
    rotation: [0, 90],
    color: [1, 0.9801645, 0.8066038, 1],
    shape: { type: 'sphere', radius: 0.03 },
    sizeOverLife: [
      [0, 0.3],
      [1, 1],
    ],
    sheet: nineFrames,
  },
  parts: [
    {
      name: 'effect_Gate',
      material: 'small/halo_splash',
      emitter: {
        ...inWorld,
        ...burst(1),
        lifetime: 0.1,
        speed: 0,
        size: [0.5, 0.8],
        color: [1, 0.9186758, 0.3726415, 0.3529412],
        shape: { type: 'sphere', radius: 0.05 },
        sizeOverLife: [
          [0, 0.8],
          [1, 1],
        ],
      },
    },
    {
      name: 'effect_GetGem',
      material: 'small/stars',
      emitter: {
        ...inWorld,
        ...burst(30),
        lifetime: 0.5,
        speed: [1, 2],
        size: [0.05, 0.1],
        color: [1, 0.9801645, 0.8066038, 1],
        shape: { type: 'sphere', radius: 0.03 },
        alphaOverLife: fadeFrom(0.7441214),
      },
    },
  ],
});

const ribbon = (name: string, material: string, color: Rgba, colorTo: Rgba): Part => ({
  name,
  material,
  emitter: {
    lifetime: [1, 1.3],
    speed: [0.3, 0.5],
    size: [0.02, 0.08],
    rotation: [-90, 90],
    color,
    colorTo,
    gravity: 0.03,
    max: 1000,
    rate: 8,
    shape: { type: 'cone', radius: 0.01, angle: 20 },
    alphaOverLife: fadeFrom(0.7882353),
    spin: [-360, 360],
  },
});

/** Confetti that keeps rising from the open chest. */
const confetti: Part = {
  ...ribbon(
    'effect_ribbon',
    'small/caidai_orange',
    [1, 0.9118974, 0.004716992, 1],
    [1, 0.2189343, 0.1650943, 1],
  ),
  at: [0, 0.03, 0],
  turn: upright,
  parts: [
    ribbon(
      'effect_ribbon_Blue (1)',
      'small/caidai_cyan',
      [0.06074228, 0.9637689, 0.990566, 1],
      [0.04460168, 1, 0, 1],
    ),
    ribbon(
      'effect_ribbon_Green (1)',
      'small/caidai_pink',
      [1, 0.2688679, 0.8767108, 1],
      [0.3820755, 0.4232704, 1, 1],
    ),
  ],
};

/** The game looks up the chest and its lid by their node names. */
export const chest =
  (number: 1 | 2) =>
  (file: PieceFile): NodeRecord => {
    const { rotation, hinge, material, flashes } = CHESTS[number];
    return node(`chest${number}`, { layer: RAY }, [
      file.part('Mesh_Chestbase', `chest${number}_base`, material, { rotation, layer: RAY }),
      file.part('Mesh_Chesttop', `chest${number}_top`, material, { at: hinge, rotation, layer: RAY }),
      partNode(file.path, flash(flashes)),
      partNode(file.path, confetti),
    ]);
  };
