import { type MaterialRow, particle } from '../kinds';

/** Materials in three folders, as some names repeat: "large" and "small" by texture size, "light" blends additively. */
const large = (name: string, tint: number, picture = name): MaterialRow =>
  particle(`runner/particles/large/${name}`, `runner/particles/large/${picture}.png`, tint);
const small = (name: string, tint: number, picture = name): MaterialRow =>
  particle(`runner/particles/small/${name}`, `runner/particles/small/${picture}.png`, tint);
const light = (name: string, tint: number, picture: string): MaterialRow =>
  particle(`runner/particles/light/${name}`, `runner/particles/light/${picture}.png`, tint, { adds: true });

/** Confetti. x and y select one of the texture's 3 × 3 cells; a negative y wraps around to the top row. */
const ribbon = (name: string, tint: [number, number, number], x: number, y: number): MaterialRow =>
  particle(
    `runner/particles/small/${name}`,
    'runner/particles/small/effect_confetti.png',
    [...tint, 0.5882353],
    {
      tiling: [0.33, 0.33, x, y],
    },
  );

export const PARTICLES: MaterialRow[] = [
  ribbon('caidai_cyan', [0.5514706, 0.5514706, 0.5514706], 0.33, 0.33),
  ribbon('caidai_orange', [0.6764706, 0.6700215, 0.6665225], 0, 0),
  ribbon('caidai_pink', [0.4622642, 0.4622642, 0.4622642], 0.33, -0.33),
  large('effect_boom', 0.5),
  small('effect_boom1', 0.7735849),
  large('effect_circle', 0.5882353),
  small('effect_circle', 0.7735849),
  light('effect_Circle', 0.5, 'effect_Circle'),
  light('effect_Circle2', 0.509434, 'effect_circle2'),
  light('effect_Circle3', 0.5, 'slash_circle01'),
  particle('runner/particles/large/effect_cloud', 'runner/particles/large/effect_cloud.png', 0.7735849, {
    tiling: [0.5, 0.5],
  }),
  large('effect_clouds_magic', 0.5882353),
  large('effect_coin', 0.5),
  large('effect_explosion3x3', 0.7830189),
  small('effect_gate', 0.7735849),
  large('effect_glow', 0.6320754),
  small('effect_glow', 0.7735849),
  large('effect_grab2', 0.5),
  large('effect_gradient1', 1, 'effect_gradient'),
  light('effect_line', 0.5, 'effect_line'),
  large('effect_nova_3x3', 0.5),
  small('effect_nova_3x3_spritesheet', 1, 'effect_explosion_spritesheet_3x3'),
  large('effect_punch', 0.5),
  particle(
    'runner/particles/large/effect_ring',
    'runner/particles/large/effect_ring.png',
    [1, 1, 1, 0.5019608],
  ),
  small('effect_Soft', 1),
  large('effect_triangle', 0.5),
  large('effect_triangle_soft', 1),
  small('halo_splash', 1),
  small('stars', 0.5),
];
