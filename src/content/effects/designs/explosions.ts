import type { EmitterSettings } from '../../../scene3d';
import { burst, fadeFrom, nineFrames, type Part, shrink, upright } from '../part';

const grow: EmitterSettings['sizeOverLife'] = [
  [0, 0],
  [0.13, 0.966],
  [1, 1],
];

/** Hit effects of orange and yellow bullets, and of the hero's blows in the War mode. */
export const explosions: Part[] = [
  {
    name: 'effect_boom2',
    material: 'small/effect_circle',
    emitter: {
      ...burst(0, 10),
      lifetime: [0.1, 0.3],
      speed: [5, 10],
      size: [0.6, 1],
      shape: { type: 'sphere', radius: 0.2 },
      colorOverLife: [
        [0, 1, 1, 1],
        [0.61, 1, 0.462, 0.061],
      ],
      sizeOverLife: shrink,
    },
    parts: [
      {
        name: 'effect_hit_bulletboom',
        material: 'small/effect_boom1',
        emitter: {
          ...burst(0, 8),
          lifetime: [0.1, 0.3],
          speed: [2, 3],
          size: [1, 2],
          rotation: [0, 360],
          shape: { type: 'sphere', radius: 0.3 },
          colorOverLife: [
            [0, 1, 1, 1],
            [0.52, 1, 0.531, 0],
          ],
          alphaOverLife: fadeFrom(0.49),
          sizeOverLife: grow,
          sheet: nineFrames,
        },
      },
      {
        name: 'effect_hit_bulletcloud',
        material: 'large/effect_cloud',
        emitter: {
          ...burst(0, 10),
          lifetime: [0.2, 0.4],
          speed: [1.5, 2.5],
          size: [0.6, 1],
          rotation: [0, 360],
          shape: { type: 'sphere', radius: 0.2 },
          colorOverLife: [
            [0, 1, 1, 1],
            [0.21, 0.969, 0.805, 0],
            [0.41, 1, 0.484, 0],
            [0.71, 0.387, 0.097, 0],
          ],
          alphaOverLife: [
            [0, 1],
            [0.59, 1],
            [0.99, 0],
          ],
          sizeOverLife: grow,
          spin: [-180, 180],
        },
      },
      {
        name: 'effect_golw',
        material: 'small/effect_glow',
        emitter: { ...burst(0, 1), lifetime: 0.15, speed: 0, size: 5, color: [1, 0.553, 0.146, 1] },
      },
    ],
  },
  {
    name: 'effect_boom3',
    material: 'small/effect_Soft',
    turn: upright,
    emitter: {
      ...burst(3),
      lifetime: 0.25,
      speed: 0,
      size: 0.8,
      color: [1, 1, 1, 0.71],
      scaling: 'hierarchy',
      max: 15,
      sizeOverLife: [
        [0, 0.507],
        [0.671, 0.969],
        [1, 0],
      ],
    },
    parts: [
      {
        name: 'effect_3x3',
        material: 'large/effect_explosion3x3',
        emitter: {
          ...burst(1),
          lifetime: 0.2,
          speed: 0,
          size: [2, 2.5],
          rotation: 60,
          color: [1, 1, 1, 0.851],
          scaling: 'hierarchy',
          max: 15,
          alphaOverLife: [
            [0, 0.196],
            [0.132, 1],
            [0.262, 1],
            [1, 0],
          ],
          sizeOverLife: [
            [0, 0.667],
            [1, 1],
          ],
          sheet: nineFrames,
        },
      },
      {
        name: 'effect_KameHameHa',
        material: 'small/effect_Soft',
        rotation: [0.3079166, 0.1879129, 0.4367384, -0.8240968],
        emitter: {
          ...burst(12, 15),
          lifetime: [0.13, 0.15],
          speed: [8, 10],
          size: [0.12, 0.15],
          color: [1, 0.929, 0.533, 0.737],
          scaling: 'hierarchy',
          max: 100,
          shape: { type: 'sphere', radius: 0.3, shell: true },
          alphaOverLife: [
            [0, 0.196],
            [0.238, 1],
            [1, 1],
          ],
          sizeOverLife: [
            [0, 0.737],
            [0.242, 0.941],
            [1, 0],
          ],
          render: { mode: 'stretched', lengthScale: 11 },
        },
      },
    ],
  },
  {
    name: 'effect_attackboom',
    material: 'large/effect_boom',
    emitter: {
      ...burst(1),
      lifetime: [0.2, 0.3],
      speed: 0,
      size: [4, 5],
      rotation: [-20, 20],
      scaling: 'hierarchy',
      alphaOverLife: [
        [0, 1],
        [0.79, 0.96],
        [1, 0],
      ],
      sizeOverLife: [
        [0, 0.6],
        [1, 1],
      ],
    },
    parts: [
      {
        name: 'effect_win',
        material: 'large/effect_cloud',
        emitter: {
          ...burst(6, 8),
          lifetime: [0.3, 0.5],
          speed: [10, 15],
          size: [1, 1.5],
          rotation: [-360, 360],
          color: [0.925, 0, 0, 0.863],
          colorTo: [0.858, 0.565, 0, 0.863],
          max: 1000,
          shape: { type: 'sphere', radius: 0.0001, shell: true },
          colorOverLife: [[0, 0.783, 0.783, 0.783]],
          alphaOverLife: fadeFrom(0.78),
          sizeOverLife: [
            [0, 1],
            [1, 0.34],
          ],
          spin: [-45, 45],
        },
      },
    ],
  },
];
