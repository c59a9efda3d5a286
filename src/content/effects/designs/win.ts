import type { Rgba } from '../../../scene3d';
import { burst, fadeFrom, type Part } from '../part';

const ribbon = (name: string, material: string, color: Rgba, colorTo: Rgba): Part => ({
  name,
  material,
  emitter: {
    ...burst(0, 15),
    lifetime: [1, 1.5],
    speed: [8, 12],
    size: [0.5, 1],
    rotation: [-90, 90],
    color,
    colorTo,
    gravity: 1,
    max: 1000,
    shape: { type: 'sphere', radius: 0.3 },
    // Ribbons start tiny: they all leave from one point, where they would look like a ball at full size.
    sizeOverLife: [
      [0, 0.05],
      [0.16, 1],
      [1, 1],
    ],
    alphaOverLife: fadeFrom(0.788),
    spin: [-360, 360],
  },
});

/** Clouds, a flash and three colours of confetti. */
const celebration = (name: string): Part => ({
  name,
  material: 'large/effect_cloud',
  emitter: {
    ...burst(0, 10),
    lifetime: [0.5, 1],
    speed: [3, 6],
    size: [1, 1.5],
    rotation: [-360, 360],
    color: [0.764, 0.764, 0.764, 0.525],
    colorTo: [1, 1, 1, 0.525],
    max: 1000,
    shape: { type: 'sphere', radius: 0.0001, shell: true },
    alphaOverLife: fadeFrom(0.48),
    sizeOverLife: [
      [0, 0.002],
      [0.267, 1],
      [1, 1],
    ],
    spin: [-45, 45],
  },
  parts: [
    {
      name: 'effect_golw',
      material: 'small/effect_glow',
      emitter: {
        ...burst(0, 1),
        lifetime: 0.15,
        speed: 0,
        size: 8,
        color: [0.887, 0.887, 0.887, 0.588],
        max: 100,
      },
    },
    ribbon('effect_ribbon_orange', 'small/caidai_orange', [1, 0.912, 0.005, 1], [1, 0.219, 0.165, 1]),
    ribbon('effect_ribbon_Blue', 'small/caidai_cyan', [0.061, 0.964, 0.991, 1], [0.045, 1, 0, 1]),
    ribbon('effect_ribbon_Green', 'small/caidai_pink', [1, 0.269, 0.877, 1], [0.382, 0.423, 1, 1]),
  ],
});

/** The same effect twice: one copy is loaded with the runner, one with the War mode. */
export const wins: Part[] = [celebration('effect_win'), celebration('effect_win2')];
