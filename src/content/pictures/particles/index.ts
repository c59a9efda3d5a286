/*
 * Lists the particle textures and binds each path to the shape that paints it. A shape maps a spot
 * in the picture to a shade; `paint` samples it for a single picture, and `paintSheet` does so for
 * nine moments of an animation. Wrappers such as `under` and `white` take a shape and return one
 * with changed colours, so they can be combined freely before painting.
 */
import { mix, smooth } from '../painting/shade';
import type { PictureRow } from '../picture-row';
import { bang, coin, confetti } from './objects';
import { paint, paintSheet, type Shade, type Shape } from './paint';
import { cloudQuarters, explosion, softPuff } from './puffs';
import * as soft from './soft-shapes';

/**
 * `shape` is a function that returns the shape, so preparations such as placing the balls of a
 * cloud wait until the picture is painted.
 */
const one = (place: string, shape: () => Shape, width: number, height = width): PictureRow => [
  `runner/particles/${place}.png`,
  () => paint(width, height, shape()),
];
/**
 * `shapeAt` is called once per frame, with times from 0 to 1 in steps of 1/8.
 */
const sheet = (place: string, edge: number, shapeAt: (time: number) => Shape): PictureRow => [
  `runner/particles/${place}.png`,
  () => paintSheet(edge, shapeAt),
];

/** Cancels out the tint of a material, which multiplies the texture's colours by 2 × `tint`. */
const under =
  (tint: number, shape: Shape): Shape =>
  (spot) => {
    // The last entry is the opacity in both forms of `Shade`, so it stays as it is. With a tint of
    // 0.53 a lightness of 1 is stored as 1 / 1.06 ≈ 0.943, and the material brings it back to 1. A
    // tint below 0.5 would push white above 1, where the pixel array cuts it off.
    const shade = shape(spot);
    return shade.map((value, i) => (i < shade.length - 1 ? value / (2 * tint) : value)) as Shade;
  };
const white =
  (shape: Shape): Shape =>
  (spot) => {
    // Keeps the opacity and drops the colours, whether the shade has two entries or four.
    const shade = shape(spot);
    return [1, shade[shade.length - 1]];
  };

/** Ring that grows as `time` goes from 0 to 1. */
const wave =
  (time: number): Shape =>
  ({ distance }) => {
    // The root makes the ring start fast and slow down: at time 0.25 it is already at 0.6, half of
    // its way.
    const front = mix(0.3, 0.9, Math.sqrt(time));
    // Opacity is 1 on the front and fades to 0 on both sides, within 0.25 at first and 0.08 at the
    // end. The last ring therefore ends at 0.98, inside its frame.
    return [1, smooth(mix(0.25, 0.08, time), 0, Math.abs(distance - front))];
  };

export const PARTICLE_PICTURES: PictureRow[] = [
  one('large/effect_boom', () => bang, 256),
  one('large/effect_circle', () => under(0.53, soft.bead), 256),
  one('large/effect_cloud', () => under(0.58, cloudQuarters()), 256),
  one('large/effect_clouds_magic', () => under(0.588, softPuff()), 256),
  sheet('large/effect_coin', 384, coin),
  sheet('large/effect_explosion3x3', 384, (time) => under(0.783, explosion(time, true))),
  one('large/effect_glow', () => soft.flash, 256),
  one('large/effect_grab2', () => soft.glow, 64),
  one('large/effect_gradient', () => soft.rise, 256),
  sheet('large/effect_nova_3x3', 192, wave),
  one('large/effect_punch', () => white(soft.rise), 64),
  one('large/effect_ring', () => soft.ring, 256),
  one('large/effect_triangle', () => white(soft.splinter), 64),
  one('large/effect_triangle_soft', () => soft.splinter, 256),
  one('light/effect_Circle', () => soft.groundLight, 256),
  one('light/effect_circle2', () => soft.spark, 256),
  one('light/effect_line', () => soft.streak, 256, 128),
  one('light/slash_circle01', () => soft.arcs, 128),
  sheet('small/effect_boom1', 288, (time) => under(0.774, explosion(time, false))),
  one('small/effect_circle', () => soft.softDisc, 128),
  one('small/effect_confetti', () => confetti, 192),
  sheet('small/effect_explosion_spritesheet_3x3', 288, (time) => under(1, explosion(time, true))),
  one('small/effect_gate', () => soft.sparkle, 128),
  one('small/effect_glow', () => soft.glow, 128),
  one('small/effect_Soft', () => soft.softBall, 128),
  one('small/halo_splash', () => soft.halo, 128),
  one('small/stars', () => soft.sparkle, 128),
];
