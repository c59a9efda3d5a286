import type { Triple } from '../../../scene3d';
import { pairs } from '../../kit/shapes/number-lists';
import { ball, lathe, plate, softBox, surface } from '../../kit/shapes/primitives';
import { bent, placed, twoSided } from '../../kit/shapes/shape';
import { jointAt } from '../motion/joints';
import type { Figure, PartOptions } from './figure';

/** Round shoulder pads, with a rim and spikes if colours for them are passed. */
export function shoulderPads(figure: Figure, color: string, size = 1, rim?: string, spikes?: string): void {
  const [x, y] = jointAt('L UpperArm');
  const place = { at: [x + 0.02, y + 0.02, 0] as Triple, turn: [0, 0, -32] as Triple, scale: size };
  const pad = lathe(pairs([0.148, -0.05, 0.14, 0.04, 0.08, 0.098, 0, 0.114]), 9);
  figure.pair(placed(pad, place), color, 'UpperArm');
  if (rim) {
    const edge = lathe(pairs([0.135, -0.07, 0.172, -0.04, 0.138, -0.01]), 9);
    figure.pair(placed(edge, place), rim, 'UpperArm', { crease: 80 });
  }
  if (spikes) {
    const spike = lathe(pairs([0.05, 0, 0.028, 0.09, 0, 0.17]), 6);
    figure.pair(placed(placed(spike, { at: [0, 0.08, 0] }), place), spikes, 'UpperArm');
  }
}

/** A cape that hangs from the shoulders and swings. */
export function cape(figure: Figure, color: string, lining: string, long = 0.62, wide = 0.25): void {
  const cloth = (out: number) =>
    surface(
      (u, v) => {
        const side = u * 2 - 1;
        const fold = Math.cos(side * 7) * 0.02 * v;
        const back = -0.2 - Math.sin(Math.min(1, v * 2.6) * 1.57) * 0.13 - v * 0.03;
        return [
          side * wide * (0.74 + v * 0.55),
          0.92 - v * long + side * side * v * 0.05,
          back + side * side * (0.09 - v * 0.02) - fold - out,
        ];
      },
      5,
      4,
    );
  const hold = ([, y]: Triple): [string, string, number] => [
    'Neck',
    'Cape',
    Math.min(1, Math.max(0, (0.8 - y) / 0.2)),
  ];
  figure.add(cloth(0.015), color, hold);
  const { points, faces } = cloth(0);
  figure.add({ points, faces: faces.map((face) => face.slice().reverse()) }, lining, hold, {
    light: [0, 0.4],
  });
}

export function collar(figure: Figure, color: string, thick = 0.06, radius = 0.155): void {
  const ring = lathe(
    [
      [radius - thick * 0.3, 0.88 - thick],
      [radius + thick, 0.88],
      [radius - thick * 0.4, 0.88 + thick],
    ],
    10,
  );
  figure.add(placed(ring, { scale: [1, 1, 0.92] }), color, 'Neck', { crease: 80 });
}

/** A scarf with two ends that flutter behind the soldier. */
export function scarf(figure: Figure, color: string): void {
  collar(figure, color, 0.058, 0.15);
  for (const [side, long] of pairs([-1, 0.42, 1, 0.34])) {
    const strip = surface(
      (u, v) => [
        side * (0.055 + v * 0.05) + (u - 0.5) * (0.1 + v * 0.05),
        0.87 - v * long,
        -0.19 - Math.sqrt(v) * 0.12,
      ],
      1,
      3,
    );
    figure.add(twoSided(strip), color, ([, y]) => [
      'Neck',
      'Cape',
      Math.min(1, Math.max(0, (0.86 - y) / 0.2)),
    ]);
  }
}

export function breastplate(figure: Figure, color: string, wide = 1): void {
  const shape = bent(
    lathe(pairs([0.22, 0.55, 0.24, 0.575, 0.232, 0.68, 0.195, 0.8, 0.13, 0.89]), 10),
    ([x, y, z]) => [x * wide, y, z * 0.9 * wide + (z > 0 ? 0.012 : 0)],
  );
  figure.add(shape, color, 'Spine');
}

/** A flat emblem in the middle of the chest. */
export function emblem(
  figure: Figure,
  color: string,
  outline: [number, number][],
  at: Triple = [0, 0.69, 0.19],
  size = 1,
): void {
  figure.add(
    placed(plate(outline, 0.03, 0.8, 0.004), { at, turn: [-14, 0, 0], scale: size }),
    color,
    'Spine',
    { crease: 70 },
  );
}

export const STAR: [number, number][] = Array.from({ length: 10 }, (_, i) => {
  const [angle, radius] = [(i / 10) * Math.PI * 2, i % 2 ? 0.034 : 0.08];
  return [Math.sin(angle) * radius, Math.cos(angle) * radius];
});

/** A round shield on the right arm. The colours are for its rim, its surface and the knob in the middle. */
export function roundShield(
  figure: Figure,
  rim: string,
  field: string,
  boss: string,
  size = 1,
  options: PartOptions = {},
): void {
  const place = { at: [-0.435, 0.575, 0.06] as Triple, turn: [0, -72, 0] as Triple, scale: size };
  const disc = (profile: [number, number][], sides: number) =>
    placed(placed(lathe(profile, sides), { turn: [90, 0, 0] }), place);
  const edge: [number, number][] = pairs([0, -0.03, 0.225, -0.01, 0.222, 0.035, 0.175, 0.04]);
  const bulge: [number, number][] = pairs([0.185, 0.026, 0.1, 0.055, 0, 0.06]);
  const knobProfile: [number, number][] = pairs([0.07, 0.042, 0.055, 0.085, 0, 0.1]);
  figure.add(disc(edge, 12), rim, 'R Hand', { ...options, crease: 55 });
  figure.add(disc(bulge, 12), field, 'R Hand', options);
  figure.add(disc(knobProfile, 6), boss, 'R Hand', options);
}

/** A tall shield on the right arm. */
export function towerShield(
  figure: Figure,
  rim: string,
  field: string,
  sign: string,
  size = 1,
  options: PartOptions = {},
): void {
  const outline: [number, number][] = pairs([
    -0.18, 0.24, 0, 0.28, 0.18, 0.24, 0.185, -0.06, 0.1, -0.24, 0, -0.31, -0.1, -0.24, -0.185, -0.06,
  ]);
  const place = { at: [-0.44, 0.6, 0.08] as Triple, turn: [0, -68, 0] as Triple, scale: size };
  figure.add(placed(plate(outline, 0.05, 0.9, 0.01), place), rim, 'R Hand', { ...options, crease: 70 });
  const inner = placed(plate(outline, 0.05, 0.9, 0.012), { at: [0, 0, 0.014], scale: [0.8, 0.82, 1] });
  figure.add(placed(inner, place), field, 'R Hand', { ...options, crease: 70 });
  const cross = placed(
    plate(pairs([-0.035, 0.16, 0.035, 0.16, 0.05, 0, 0.03, -0.18, -0.03, -0.18, -0.05, 0]), 0.03, 0.8),
    { at: [0, 0, 0.05] },
  );
  figure.add(placed(cross, place), sign, 'R Hand', { ...options, crease: 70 });
}

export function quiver(figure: Figure, color: string, feathers: string): void {
  const place = { at: [-0.08, 0.7, -0.23] as Triple, turn: [0, 0, 28] as Triple };
  figure.add(
    placed(lathe(pairs([0, -0.2, 0.065, -0.19, 0.078, 0.12, 0.06, 0.13]), 8), place),
    color,
    'Spine',
    { crease: 70 },
  );
  for (const [x, z] of pairs([-0.03, 0, 0.03, 0.02, 0, -0.03])) {
    figure.add(
      placed(placed(softBox([0.035, 0.12, 0.035], 0.01), { at: [x, 0.18, z] }), place),
      feathers,
      'Spine',
    );
  }
}

/** Two gas bottles on the soldier's back, with a lit window between them. */
export function tank(figure: Figure, color: string, light: string): void {
  figure.twice(
    placed(lathe(pairs([0, -0.19, 0.084, -0.16, 0.084, 0.13, 0, 0.19]), 7), {
      at: [0.095, 0.7, -0.24],
    }),
    color,
    'Spine',
  );
  figure.add(placed(softBox([0.1, 0.2, 0.06], 0.02), { at: [0, 0.7, -0.31] }), light, 'Spine', {
    crease: 80,
  });
}

/** Wings on the back that reach above the shoulders and flap a little. */
export function wings(figure: Figure, color: string, size = 1): void {
  const outline = pairs([
    0, -0.12, 0.12, -0.26, 0.2, -0.2, 0.28, -0.06, 0.35, 0, 0.39, 0.16, 0.45, 0.22, 0.46, 0.5, 0.3, 0.38,
    0.12, 0.2, 0, 0.1,
  ]);
  const wing = placed(plate(outline, 0.07, 0.8, 0.012, [0.2, 0.06]), {
    at: [0.05, 0.74, -0.22],
    turn: [0, 22, 4],
    scale: size,
  });
  figure.twice(wing, color, ([x]) => ['Spine', 'Cape', Math.min(0.35, Math.abs(x))], { crease: 70 });
}

/** A ball attached to a bone, such as a bomb on the belt or a bun of hair. */
export function knob(figure: Figure, color: string, at: Triple, radius: number, bone: string): void {
  figure.add(placed(ball(radius, 7, 5), { at }), color, bone);
}
