import type { EmitterSettings } from '../../../scene3d';
import { burst, fadeFrom, nineFrames, type Part, shrink, upright } from '../part';

const spread: EmitterSettings['sizeOverLife'] = [
  [0, 0.5],
  [1, 1],
];
const hard = { scaling: 'hierarchy', max: 100 } as const;

/** Attack effects of melee soldiers. */
export const strikes: Part[] = [
  {
    name: 'effect_closeattack2',
    material: 'large/effect_triangle_soft',
    emitter: {
      ...burst(0, 12),
      ...hard,
      lifetime: 0.2,
      speed: 5,
      size: 0.6,
      color: [1, 0.254, 0.145, 1],
      shape: { type: 'sphere', radius: 1, shell: true },
      sizeOverLife: shrink,
      render: { mode: 'stretched' },
    },
    parts: [
      {
        name: 'effect_attack',
        material: 'light/effect_Circle2',
        emitter: {
          ...burst(0, 4),
          delay: 0.1,
          lifetime: 0.2,
          speed: 6,
          size: [0.3, 0.5],
          color: [1, 0, 0.067, 1],
          max: 100,
          shape: { type: 'sphere', radius: 0.5 },
          sizeOverLife: shrink,
        },
      },
    ],
  },
  {
    name: 'effect_closeattack',
    material: 'large/effect_punch',
    cylinder: true,
    emitter: {
      ...burst(1),
      ...hard,
      lifetime: 0.2,
      speed: 0,
      size: [1.6, 2],
      alphaOverLife: fadeFrom(0.57),
      sizeOverLife: [
        [0, 0.81],
        [1, 1],
      ],
      render: { mode: 'mesh' },
    },
    parts: [
      {
        name: 'effect_nova3x3',
        material: 'large/effect_nova_3x3',
        at: [0, 0.014, 0],
        turn: [90, 0, 0],
        emitter: {
          ...burst(1),
          ...hard,
          lifetime: 0.2,
          speed: 0,
          size: [5, 6],
          rotation: [0, 90],
          alphaOverLife: fadeFrom(0.57),
          sizeOverLife: spread,
          sheet: nineFrames,
          render: { mode: 'mesh' },
        },
      },
      {
        name: 'effect_KameHameHa',
        material: 'large/effect_triangle',
        at: [0, 0.243, 0],
        turn: upright,
        emitter: {
          ...burst(12, 15),
          ...hard,
          lifetime: [0.13, 0.15],
          speed: [8, 10],
          size: [0.35, 0.5],
          color: [1, 1, 1, 0.737],
          shape: { type: 'cone', radius: 0.3, angle: 20 },
          alphaOverLife: [
            [0, 0.2],
            [0.24, 1],
            [1, 1],
          ],
          sizeOverLife: [
            [0, 0.74],
            [0.24, 0.94],
            [1, 0.48],
          ],
          render: { mode: 'stretched', lengthScale: 3 },
        },
      },
      {
        name: 'effect_light',
        material: 'large/effect_grab2',
        at: [0, 0.014, 0],
        turn: [90, 0, 0],
        emitter: {
          ...burst(2),
          ...hard,
          lifetime: 0.1,
          speed: 0,
          size: [4, 5],
          color: [1, 1, 1, 0.471],
          alphaOverLife: fadeFrom(0.57),
          sizeOverLife: spread,
          render: { mode: 'mesh' },
        },
      },
    ],
  },
];
