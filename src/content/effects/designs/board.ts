import type { Rgba } from '../../../scene3d';
import { burst, fadeFrom, type Part, shrink, upright } from '../part';

/** A ring on the ground with rays that shoot outwards and upwards. */
const gain = (name: string, ring: Rgba, rays: Rgba, rise: Rgba): Part => ({
  name,
  material: 'large/effect_ring',
  emitter: {
    ...burst(0, 1),
    lifetime: 0.15,
    speed: 0,
    size: 5,
    rotation: [-90, 0, 0],
    color: ring,
    max: 100,
    sizeOverLife: [
      [0, 0.35],
      [1, 1],
    ],
    render: { mode: 'mesh' },
  },
  parts: [
    {
      name: 'effect_set2',
      material: 'light/effect_line',
      turn: upright,
      emitter: {
        ...burst(0, 18),
        lifetime: [0.25, 0.35],
        speed: [8, 15],
        color: rays,
        max: 100,
        shape: { type: 'cone', radius: 1.5, angle: 60 },
        sizeOverLife: shrink,
        render: { mode: 'stretched' },
      },
    },
    {
      name: 'effect_set3',
      material: 'light/effect_line',
      at: [0, 1.63, 0],
      turn: upright,
      emitter: {
        ...burst(0, 8),
        lifetime: [0.3, 0.35],
        speed: [4, 7],
        size: 1.5,
        color: rise,
        max: 100,
        shape: { type: 'cone', radius: 0.6, angle: 0, volume: true },
        sizeOverLife: shrink,
        render: { mode: 'stretched' },
      },
    },
  ],
});

/** Effects on the ground under a soldier who is placed, merged or made stronger. */
export const board: Part[] = [
  gain('effect_set', [0.558, 1, 0.486, 0.784], [0.224, 1, 0.288, 0.784], [0.224, 1, 0.283, 0.784]),
  gain('effect_setgold', [1, 0.914, 0.486, 0.784], [1, 0.757, 0.224, 0.784], [1, 0.818, 0.224, 0.784]),
  {
    name: 'effect_brith',
    material: 'light/effect_Circle',
    emitter: {
      ...burst(0, 1),
      lifetime: 0.26,
      speed: 0,
      size: [5, 7],
      rotation: [-90, 0, 0],
      color: [0, 1, 0.019, 0.965],
      max: 100,
      alphaOverLife: fadeFrom(0.729),
      render: { mode: 'mesh' },
    },
    parts: [
      {
        name: 'effect_ring',
        material: 'large/effect_gradient1',
        cylinder: true,
        turn: upright,
        emitter: {
          ...burst(0, 1),
          lifetime: 0.26,
          speed: 0,
          size: [2.5, 2.5, 8],
          color: [0.317, 0.774, 0.172, 0.349],
          max: 1000,
          alphaOverLife: fadeFrom(0.718),
          render: { mode: 'mesh' },
        },
      },
    ],
  },
  {
    name: 'effect_lookat',
    material: 'light/effect_Circle3',
    emitter: {
      lifetime: 1,
      speed: 0,
      size: 3,
      rotation: [-90, 0, [-90, 0]],
      color: [0.188, 0.51, 0.849, 0.965],
      max: 2,
      rate: 1.5,
      alphaOverLife: [
        [0, 0],
        [0.18, 0.78],
        [0.82, 0.5],
        [1, 0.08],
      ],
      spin: 90,
      render: { mode: 'mesh' },
    },
  },
];
