import type { Triple } from '../../../scene3d';
import { ball, lathe, plate, softBox, surface, tube } from '../../kit/shapes/primitives';
import { bent, placed } from '../../kit/shapes/shape';
import { jointAt } from '../motion/joints';
import type { Figure, PartOptions } from './figure';

/** Round plates on the shoulders, with spikes if a colour for them is named. */
export function shoulderPads(figure: Figure, color: string, size = 1, rim?: string, spikes?: string): void {
  const [x, y] = jointAt('L UpperArm');
  const place = { at: [x + 0.02, y + 0.02, 0] as Triple, turn: [0, 0, -32] as Triple, scale: size };
  const pad = lathe(
    [
      [0.145, -0.05],
      [0.152, 0],
      [0.125, 0.065],
      [0.07, 0.1],
      [0, 0.112],
    ],
    10,
  );
  figure.pair(placed(pad, place), color, 'UpperArm');
  if (rim) {
    const edge = lathe(
      [
        [0.13, -0.07],
        [0.166, -0.062],
        [0.168, -0.02],
        [0.14, -0.015],
      ],
      10,
    );
    figure.pair(placed(edge, place), rim, 'UpperArm', { crease: 80 });
  }
  if (spikes) {
    const spike = lathe(
      [
        [0.05, 0],
        [0.028, 0.09],
        [0, 0.17],
      ],
      6,
    );
    figure.pair(placed(placed(spike, { at: [0, 0.08, 0] }), place), spikes, 'UpperArm');
  }
}

/** Hangs from the shoulders and swings. */
export function cape(figure: Figure, color: string, lining: string, long = 0.62, wide = 0.25): void {
  const cloth = (out: number) =>
    surface(
      (u, v) => {
        const side = u * 2 - 1;
        const spread = wide * (0.72 + v * 0.55);
        const fold = Math.cos(side * 7) * 0.018 * v;
        return [
          side * spread,
          0.88 - v * long,
          -0.15 - v * 0.13 + side * side * (0.1 - v * 0.03) - fold - out,
        ];
      },
      6,
      4,
    );
  const hold = ([, y]: Triple): [string, string, number] => [
    'Neck',
    'Cape',
    Math.min(1, Math.max(0, (0.86 - y) / 0.2)),
  ];
  const outside = cloth(0.02);
  figure.add(outside, color, hold);
  const inside = cloth(0);
  figure.add(
    { points: inside.points, faces: inside.faces.map((face) => face.slice().reverse()) },
    lining,
    hold,
    { light: [0, 0.4] },
  );
}

/** A collar of fur or cloth. */
export function collar(figure: Figure, color: string, thick = 0.06, radius = 0.155): void {
  const ring = Array.from({ length: 13 }, (_, i): Triple => {
    const angle = (i / 12) * Math.PI * 2;
    return [Math.sin(angle) * radius, 0.88 - Math.cos(angle) * 0.02, Math.cos(angle) * radius * 0.9];
  });
  figure.add(tube(ring, thick, 7, false), color, 'Neck');
}

/** A plate over the chest. */
export function breastplate(figure: Figure, color: string, wide = 1): void {
  const shape = bent(
    lathe(
      [
        [0.214, 0.545],
        [0.228, 0.57],
        [0.222, 0.68],
        [0.185, 0.8],
        [0.13, 0.87],
      ],
      12,
    ),
    ([x, y, z]) => [x * wide, y, z * 0.9 * wide + (z > 0 ? 0.012 : 0)],
  );
  figure.add(shape, color, 'Spine');
}

/** A sign in the middle of the chest. */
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

/** A round shield on the right arm: rim, field and boss. */
export function roundShield(
  figure: Figure,
  rim: string,
  field: string,
  boss: string,
  size = 1,
  options: PartOptions = {},
): void {
  const place = { at: [-0.435, 0.575, 0.06] as Triple, turn: [0, -72, 0] as Triple, scale: size };
  const disc = (profile: [number, number][], sides = 14) =>
    placed(placed(lathe(profile, sides), { turn: [90, 0, 0] }), place);
  figure.add(
    disc([
      [0, -0.03],
      [0.2, -0.02],
      [0.222, 0],
      [0.215, 0.03],
      [0.18, 0.036],
    ]),
    rim,
    'R Hand',
    { ...options, crease: 70 },
  );
  figure.add(
    disc([
      [0.185, 0.024],
      [0.12, 0.045],
      [0, 0.055],
    ]),
    field,
    'R Hand',
    options,
  );
  figure.add(
    disc(
      [
        [0.07, 0.042],
        [0.062, 0.075],
        [0, 0.095],
      ],
      8,
    ),
    boss,
    'R Hand',
    options,
  );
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
  const outline: [number, number][] = [
    [-0.18, 0.24],
    [0, 0.28],
    [0.18, 0.24],
    [0.185, -0.06],
    [0.1, -0.24],
    [0, -0.31],
    [-0.1, -0.24],
    [-0.185, -0.06],
  ];
  const place = { at: [-0.44, 0.6, 0.08] as Triple, turn: [0, -68, 0] as Triple, scale: size };
  figure.add(placed(plate(outline, 0.05, 0.9, 0.01), place), rim, 'R Hand', { ...options, crease: 70 });
  const inner = placed(plate(outline, 0.05, 0.9, 0.012), { at: [0, 0, 0.014], scale: [0.8, 0.82, 1] });
  figure.add(placed(inner, place), field, 'R Hand', { ...options, crease: 70 });
  const cross = placed(
    plate(
      [
        [-0.035, 0.16],
        [0.035, 0.16],
        [0.05, 0],
        [0.03, -0.18],
        [-0.03, -0.18],
        [-0.05, 0],
      ],
      0.03,
      0.8,
    ),
    { at: [0, 0, 0.05] },
  );
  figure.add(placed(cross, place), sign, 'R Hand', { ...options, crease: 70 });
}

/** On the back: a quiver with arrows. */
export function quiver(figure: Figure, color: string, feathers: string): void {
  const place = { at: [-0.08, 0.7, -0.23] as Triple, turn: [0, 0, 28] as Triple };
  figure.add(
    placed(
      lathe(
        [
          [0, -0.2],
          [0.065, -0.19],
          [0.078, 0.12],
          [0.06, 0.13],
        ],
        8,
      ),
      place,
    ),
    color,
    'Spine',
    { crease: 70 },
  );
  for (const [x, z] of [
    [-0.03, 0],
    [0.03, 0.02],
    [0, -0.03],
  ]) {
    figure.add(
      placed(placed(softBox([0.035, 0.12, 0.035], 0.01), { at: [x, 0.18, z] }), place),
      feathers,
      'Spine',
    );
  }
}

/** On the back: a tank with a lit window. */
export function tank(figure: Figure, color: string, light: string): void {
  figure.twice(
    placed(
      lathe(
        [
          [0, -0.19],
          [0.08, -0.16],
          [0.088, 0.12],
          [0.05, 0.18],
          [0, 0.19],
        ],
        8,
      ),
      { at: [0.095, 0.7, -0.24] },
    ),
    color,
    'Spine',
  );
  figure.add(placed(softBox([0.1, 0.2, 0.06], 0.02), { at: [0, 0.7, -0.31] }), light, 'Spine', {
    crease: 80,
  });
}

/** Large wings on the back. */
export function wings(figure: Figure, color: string, size = 1): void {
  const outline: [number, number][] = [
    [0, -0.08],
    [0.2, -0.16],
    [0.3, -0.1],
    [0.36, 0.04],
    [0.44, 0.12],
    [0.44, 0.34],
    [0.3, 0.3],
    [0.12, 0.16],
    [0, 0.08],
  ];
  const wing = placed(plate(outline, 0.06, 0.8, 0.01, [0.2, 0.06]), {
    at: [0.06, 0.78, -0.2],
    turn: [0, 24, 8],
    scale: size,
  });
  figure.twice(wing, color, ([x]) => ['Spine', 'Cape', Math.min(0.35, Math.abs(x))], { crease: 70 });
}

/** Round knobs along a belt or collar. */
export function knob(figure: Figure, color: string, at: Triple, radius: number, bone: string): void {
  figure.add(placed(ball(radius, 8, 6), { at }), color, bone);
}
