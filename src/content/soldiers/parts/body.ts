import type { Triple } from '../../../scene3d';
import { pairs } from '../../kit/shapes/number-lists';
import { lathe, plate, tube } from '../../kit/shapes/primitives';
import { bent, mirrored, placed, type Shape } from '../../kit/shapes/shape';
import { minus } from '../../kit/vectors';
import { jointAt } from '../motion/joints';
import type { Figure } from './figure';

/** Bone weights for parts of the trunk, which bend between hips and chest. */
const trunk = ([, y]: Triple): [string, string, number] => [
  'Pelvis',
  'Spine',
  Math.min(1, Math.max(0, (y - 0.44) / 0.18)),
];

export function torso(figure: Figure, color: string, wide = 1): void {
  const shape = lathe(pairs([0.15, 0.36, 0.22, 0.45, 0.222, 0.58, 0.185, 0.76, 0.1, 0.92]), 10);
  figure.add(placed(shape, { scale: [wide, 1, 0.88 * wide] }), color, trunk);
}

/** A belt around the trunk, with a buckle if a colour for it is passed. */
export function belt(figure: Figure, color: string, buckle?: string, wide = 1, height = 0.5): void {
  const band = lathe(
    [
      [0.222, height - 0.042],
      [0.248, height],
      [0.222, height + 0.042],
    ],
    10,
  );
  figure.add(placed(band, { scale: [wide, 1, 0.9 * wide] }), color, trunk, { crease: 70 });
  if (!buckle) return;
  const square = plate(pairs([-0.058, -0.05, 0.058, -0.05, 0.058, 0.05, -0.058, 0.05]), 0.06, 0.75);
  figure.add(placed(square, { at: [0, height, 0.215 * wide] }), buckle, trunk, { crease: 40 });
}

/** A skirt of cloth or leather below the belt. A low hem makes it a robe. */
export function skirt(figure: Figure, color: string, wide = 1, low = 0.3): void {
  const reach = 0.25 + (0.3 - low) * 0.35;
  const shape = lathe(
    [
      [0.1, low + 0.05],
      [reach, low],
      [reach + 0.005, low + 0.03],
      [0.215, 0.5],
    ],
    10,
  );
  // The skirt partly follows the legs. Otherwise a leg that steps forward would poke through it.
  const withLegs = ([x, y]: Triple): [string, string, number] => [
    'Pelvis',
    x > 0 ? 'L Thigh' : 'R Thigh',
    Math.min(1, Math.max(0, (0.5 - y) / 0.15)) * Math.min(1, Math.abs(x) / 0.1) * 0.7,
  ];
  figure.add(placed(shape, { scale: [wide, 1, 0.92 * wide] }), color, withLegs, { crease: 50 });
}

export function arms(figure: Figure, sleeve: string, glove: string, thick = 1): void {
  const [shoulder, elbow, hand] = ['L UpperArm', 'L Forearm', 'L Hand'].map(jointAt);
  const path: Triple[] = [[0.1, 0.84, 0], shoulder, elbow, hand];
  const radii = [0.06, 0.096, 0.088, 0.056].map((radius) => radius * thick);
  const sleeves = tube(path, radii, 7, false);
  limb(figure, sleeves, sleeve, ['UpperArm', 'Forearm', 'Hand'], shoulder, hand);
  // Mitten and cuff in one piece.
  const mitten = lathe(
    pairs([0, -0.125, 0.088, -0.095, 0.112, -0.025, 0.084, 0.05, 0.114, 0.075, 0.07, 0.1]),
    7,
  );
  const place = { at: [hand[0] + 0.014, hand[1] - 0.02, hand[2]] as Triple, turn: [0, 0, 20] as Triple };
  figure.pair(placed(mitten, place), glove, 'Hand', { crease: 55 });
}

export function legs(figure: Figure, cloth: string, boot: string, thick = 1): void {
  const [hip, knee, foot] = ['L Thigh', 'L Calf', 'L Foot'].map(jointAt);
  // Narrow at the bottom, so that the trousers stay inside the boots when the knee bends.
  const radii = [0.12, 0.102, 0.056].map((radius) => radius * thick);
  const trousers = tube([[hip[0] - 0.02, hip[1] + 0.04, 0], knee, foot], radii, 7, false);
  limb(figure, trousers, cloth, ['Thigh', 'Calf', 'Foot'], hip, foot);
  // Big round boots: a lathed shape, stretched forward at the toes.
  const shape = lathe(
    pairs([0, -0.11, 0.13, -0.105, 0.142, -0.045, 0.112, 0.06, 0.138, 0.1, 0.08, 0.135]),
    9,
  );
  const toes = bent(shape, ([x, y, z]) => {
    const low = Math.min(1, Math.max(0, (0.06 - y) / 0.08));
    return [
      x * (z > 0 ? 1 + low * z * 1.1 : 1),
      z > 0 ? y - low * z * 0.1 : y,
      z > 0 ? z * (1 + low * 0.6) : z * 0.95,
    ];
  });
  const place = { at: [foot[0], 0.112, 0.01] as Triple, scale: [thick, 1, thick] as Triple };
  figure.pair(placed(toes, place), boot, 'Foot', { crease: 75 });
}

/**
 * Adds an arm or a leg and its mirror image. Its upper end is attached to the first of the `bones`, its lower end to
 * the last, so that a stretched limb has no gaps.
 */
function limb(
  figure: Figure,
  shape: Shape,
  color: string,
  bones: string[],
  start: Triple,
  end: Triple,
): void {
  for (const side of ['L', 'R']) {
    const [top, middle, last] = bones.map((bone) => `${side} ${bone}`);
    figure.add(side === 'L' ? shape : mirrored(shape), color, ([x, y, z]) => {
      const point: Triple = [Math.abs(x), y, z];
      const toStart = Math.hypot(...minus(point, start));
      const part = toStart / (toStart + Math.hypot(...minus(point, end)));
      if (part < 0.6) return [top, middle, Math.min(1, Math.max(0, (part - 0.34) / 0.26))];
      return [middle, last, Math.min(1, Math.max(0, (part - 0.7) / 0.2))];
    });
  }
}
