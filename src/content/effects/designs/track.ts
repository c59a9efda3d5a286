import { burst, fadeFrom, type Part, upright } from '../part';

/** Effects on the track. `effect_passed` marks a gate that a soldier passes, tinted in the gate's colour. */
export const track: Part[] = [
  {
    name: 'effect_passed',
    material: 'small/effect_gate',
    turn: upright,
    emitter: {
      ...burst(60),
      lifetime: [0.35, 0.8],
      speed: [2, 6],
      size: [0.3, 0.75],
      gravity: 0.5,
      scaling: 'hierarchy',
      max: 60,
      shape: { type: 'box', size: [4.7, 0.6, 2] },
      alphaOverLife: fadeFrom(0.4),
      spin: [-180, 180],
    },
  },
  // Flash where an obstacle or enemy kills a soldier.
  {
    name: 'effect_struck',
    material: 'large/effect_glow',
    emitter: {
      ...burst(1),
      lifetime: 0.16,
      speed: 0,
      size: 3.6,
      rotation: [0, 360],
      color: [1, 0.95, 0.7, 1],
      max: 1,
      sizeOverLife: [
        [0, 0.4],
        [0.4, 1],
        [1, 0.8],
      ],
      alphaOverLife: fadeFrom(0.5),
      render: { sortingFudge: -5 },
    },
  },
];
