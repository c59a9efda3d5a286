import type { EmitterSettings, Rgba } from '../../../scene3d';
import { burst, fadeFrom, type Part } from '../part';

const shrinkLate: EmitterSettings['sizeOverLife'] = [
  [0, 1],
  [0.775, 0.942],
  [1, 0],
];

/** A single short glow, drawn in front of other particles. */
const flash = (color: Rgba): EmitterSettings => ({
  ...burst(1),
  lifetime: 0.1,
  speed: 0,
  size: 5,
  color,
  scaling: 'hierarchy',
  max: 100,
  alphaOverLife: fadeFrom(0.576),
  render: { sortingFudge: -5 },
});

const fallingCircles = (color: Rgba, colorTo: Rgba, gravity: number): Part => ({
  name: 'effect_circle',
  material: 'large/effect_circle',
  emitter: {
    ...burst(8, 12),
    lifetime: [0.3, 0.5],
    speed: [3, 6],
    size: [0.3, 0.5],
    rotation: [0, 360],
    color,
    colorTo,
    gravity,
    scaling: 'hierarchy',
    max: 100,
    shape: { type: 'sphere', radius: 0.5 },
    sizeOverLife: shrinkLate,
    spin: [-360, 360],
  },
});

/** Hit effects: a flash with sparks. */
export const bursts: Part[] = [
  {
    name: 'effect_boom0',
    material: 'large/effect_glow',
    emitter: flash([1, 0.59, 0.59, 0.518]),
    parts: [fallingCircles([1, 0, 0, 1], [0.698, 0.014, 0, 1], 1)],
  },
  {
    name: 'effect_boomtower',
    material: 'large/effect_glow',
    scale: 0.1,
    emitter: flash([0.601, 1, 0.588, 0.518]),
    parts: [fallingCircles([0, 1, 0.126, 1], [0.101, 0.698, 0, 1], 0.1)],
  },
  {
    name: 'effect_boom1',
    material: 'large/effect_glow',
    emitter: { ...flash([0.892, 1, 0.942, 0.518]), alphaOverLife: fadeFrom(0.58) },
    parts: [
      {
        name: 'effect_die',
        material: 'large/effect_clouds_magic',
        turn: [90, 0, 0],
        emitter: {
          ...burst(20, 30),
          lifetime: [0.3, 0.5],
          speed: [4, 6],
          size: [0.6, 0.8],
          rotation: [0, 360],
          color: [0, 1, 0.089, 1],
          colorTo: [0, 0.698, 0.031, 1],
          scaling: 'hierarchy',
          max: 100,
          shape: { type: 'circle', radius: 0.0001 },
          sizeOverLife: shrinkLate,
          spin: [-360, 360],
        },
      },
      {
        name: 'effect_circle',
        material: 'large/effect_circle',
        emitter: {
          ...burst(10, 15),
          lifetime: [0.3, 0.5],
          speed: [5, 8],
          size: [0.2, 0.3],
          rotation: [0, 360],
          color: [0, 1, 0.297, 1],
          colorTo: [0.024, 0.698, 0, 1],
          gravity: 1,
          scaling: 'hierarchy',
          max: 100,
          shape: { type: 'hemisphere', radius: 1 },
          sizeOverLife: shrinkLate,
          spin: [-360, 360],
        },
      },
    ],
  },
];
