import type { EmitterSettings, Rgba } from '../../../scene3d';
import { type Part, upright } from '../part';

const SOFT = 'small/effect_Soft';

/** Puffs that stay behind along the bullet's path. */
const trail: EmitterSettings = {
  lifetime: [0.6, 0.7],
  speed: 0,
  size: 0.6,
  rotation: 90,
  space: 'world',
  scaling: 'hierarchy',
  max: 20,
  rate: 30,
  shape: { type: 'sphere', radius: 0.03, shell: true },
  sizeOverLife: [
    [0, 0.849],
    [0.117, 1],
    [1, 0],
  ],
};

const core: EmitterSettings = {
  lifetime: 0.25,
  speed: 0,
  size: 0.65,
  scaling: 'hierarchy',
  max: 15,
  rate: 9,
  sizeOverLife: [
    [0, 0.662],
    [1, 1],
  ],
};

const sparkles: EmitterSettings = {
  lifetime: [0.5, 0.7],
  speed: [0, 0.1],
  size: [0.06, 0.1],
  scaling: 'hierarchy',
  max: 100,
  shape: { type: 'sphere', radius: 0.19, shell: true },
  alphaOverLife: [
    [0, 0.196],
    [0.238, 1],
    [1, 1],
  ],
  sizeOverLife: [
    [0, 0.664],
    [1, 1],
  ],
  render: { mode: 'stretched' },
};

interface FireColors {
  trail: Pick<EmitterSettings, 'color' | 'colorOverLife'>;
  core: Rgba;
  sparkles: Rgba;
}

function fireball(name: string, colors: FireColors): Part {
  return {
    name,
    material: SOFT,
    emitter: { ...trail, ...colors.trail },
    parts: [
      {
        name: 'effect_firecenter',
        material: SOFT,
        at: [0, -0.015, 0],
        emitter: { ...core, color: colors.core },
      },
      {
        name: 'effect_firestar',
        material: SOFT,
        turn: upright,
        emitter: { ...sparkles, color: colors.sparkles },
      },
    ],
  };
}

const yellow: Pick<EmitterSettings, 'lifetime' | 'speed' | 'scaling' | 'max' | 'rate'> = {
  lifetime: 0.25,
  speed: 0,
  scaling: 'hierarchy',
  max: 15,
  rate: 9,
};

/** Bullets of ranged soldiers: red, green, orange and yellow fireballs with trails. */
export const fire: Part[] = [
  {
    name: 'effect_attack0',
    material: SOFT,
    emitter: { ...trail, size: 0.5, color: [1, 0.107, 0, 1] },
  },
  fireball('effect_attack1', {
    trail: {
      color: [0.804, 1, 0.788, 1],
      colorOverLife: [
        [0, 0.761, 1, 0.85],
        [0.42, 0.201, 0.659, 0],
        [1, 0.071, 0.226, 0],
      ],
    },
    core: [0.288, 0.736, 0.26, 0.471],
    sparkles: [0.542, 1, 0.533, 0.737],
  }),
  fireball('effect_attack2', {
    trail: {
      colorOverLife: [
        [0, 1, 0.955, 0.759],
        [0.418, 0.66, 0.417, 0],
        // biome-ignore lint/suspicious/noApproximativeNumericConstant: a colour.
        [1, 0.434, 0.162, 0],
      ],
    },
    core: [1, 0.625, 0.392, 0.471],
    sparkles: [1, 0.929, 0.533, 0.737],
  }),
  {
    name: 'effect_attack3',
    material: SOFT,
    turn: upright,
    emitter: {
      ...yellow,
      duration: 2,
      size: 1,
      color: [1, 0.929, 0.533, 0.157],
      sizeOverLife: [
        [0, 0.51],
        [1, 1],
      ],
    },
    parts: [
      {
        name: 'effect_KameHameHa',
        material: SOFT,
        emitter: {
          duration: 2,
          lifetime: 0.1,
          speed: -2,
          size: [0.05, 0.1],
          color: [1, 0.929, 0.533, 0.737],
          scaling: 'hierarchy',
          max: 100,
          rate: 30,
          shape: { type: 'sphere', radius: 0.35 },
          alphaOverLife: sparkles.alphaOverLife,
          sizeOverLife: [
            [0, 1],
            [1, 0.5],
          ],
          render: { mode: 'stretched', lengthScale: 15 },
        },
      },
      {
        name: 'effect_KameHameHa',
        material: SOFT,
        emitter: {
          ...yellow,
          duration: 2,
          size: 0.6,
          color: [1, 1, 1, 0.471],
          sizeOverLife: core.sizeOverLife,
        },
      },
    ],
  },
];
