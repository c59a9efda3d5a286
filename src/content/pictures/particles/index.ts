import { mix, smooth } from '../painting/shade';
import type { PictureRow } from '../picture-row';
import { bang, coin, confetti } from './objects';
import { paint, paintSheet, type Shape } from './paint';
import { cloudQuarters, explosion, softPuff } from './puffs';
import * as soft from './soft-shapes';

const one = (place: string, shape: () => Shape, width: number, height = width): PictureRow => [
  `runner/particles/${place}.png`,
  () => paint(width, height, shape()),
];
const sheet = (place: string, edge: number, shapeAt: (time: number) => Shape): PictureRow => [
  `runner/particles/${place}.png`,
  () => paintSheet(edge, shapeAt),
];

/** A ring that runs outwards. */
const wave =
  (time: number): Shape =>
  ({ distance }) => {
    const front = mix(0.3, 0.9, Math.sqrt(time));
    return [1, smooth(mix(0.25, 0.08, time), 0, Math.abs(distance - front))];
  };

export const PARTICLE_PICTURES: PictureRow[] = [
  one('large/effect_boom', () => bang, 256),
  one('large/effect_circle', () => soft.bead, 64),
  one('large/effect_cloud', cloudQuarters, 256),
  one('large/effect_clouds_magic', softPuff, 128),
  sheet('large/effect_coin', 384, coin),
  sheet('large/effect_explosion3x3', 384, (time) => explosion(time, true)),
  one('large/effect_glow', () => soft.flash, 128),
  one('large/effect_grab2', () => soft.glow, 64),
  one('large/effect_gradient', () => soft.rise, 128),
  sheet('large/effect_nova_3x3', 192, wave),
  one('large/effect_punch', () => soft.rise, 64),
  one('large/effect_ring', () => soft.ring, 256),
  one('large/effect_triangle', () => soft.splinter, 64),
  one('large/effect_triangle_soft', () => soft.splinter, 128),
  one('light/effect_Circle', () => soft.groundLight, 256),
  one('light/effect_circle2', () => soft.spark, 64),
  one('light/effect_line', () => soft.streak, 128, 64),
  one('light/slash_circle01', () => soft.arcs, 128),
  sheet('small/effect_boom1', 288, (time) => explosion(time, false)),
  one('small/effect_circle', () => soft.softDisc, 64),
  one('small/effect_confetti', () => confetti, 192),
  sheet('small/effect_explosion_spritesheet_3x3', 288, (time) => explosion(time, true)),
  one('small/effect_gate', () => soft.sparkle, 64),
  one('small/effect_glow', () => soft.glow, 64),
  one('small/effect_Soft', () => soft.softBall, 64),
  one('small/halo_splash', () => soft.halo, 128),
  one('small/stars', () => soft.sparkle, 64),
];
