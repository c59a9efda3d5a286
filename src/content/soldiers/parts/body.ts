import type { Triple } from '../../../scene3d';
import { ball, lathe, softBox, surface, tube } from '../../kit/shapes/primitives';
import { bent, mirrored, placed, type Shape } from '../../kit/shapes/shape';
import { minus } from '../../kit/vectors';
import { FACE_FIELD } from '../look/palette';
import { jointAt } from '../motion/joints';
import { type Figure, lightness } from './figure';

const HEAD: Triple = [0, 1.22, 0];
const HEAD_SIZE: Triple = [0.3, 0.28, 0.285];
/** Edges of the face on the head, seen from its middle. */
const FACE = { wide: 0.215, low: -0.2, high: 0.16 };

/** Lets a part of the trunk bend between hips and chest. */
const trunk = ([, y]: Triple): [string, string, number] => [
  'Pelvis',
  'Spine',
  Math.min(1, Math.max(0, (y - 0.44) / 0.18)),
];

export function head(figure: Figure): void {
  figure.add(placed(ball(HEAD_SIZE, 14, 9), { at: HEAD }), 'skin', 'Head');
  const patch = surface(
    (u, v) => {
      const x = (u * 2 - 1) * FACE.wide;
      const y = FACE.low + v * (FACE.high - FACE.low);
      const z =
        HEAD_SIZE[2] * Math.sqrt(Math.max(0.02, 1 - (x / HEAD_SIZE[0]) ** 2 - (y / HEAD_SIZE[1]) ** 2));
      return [x * 1.008, HEAD[1] + y * 1.008, z * 1.012];
    },
    6,
    5,
  );
  figure.add(patch, 'skin', 'Head', {
    uv: ([x, y]) => [
      FACE_FIELD.left + (x / FACE.wide / 2 + 0.5) * FACE_FIELD.size,
      FACE_FIELD.bottom + ((y - HEAD[1] - FACE.low) / (FACE.high - FACE.low)) * FACE_FIELD.size,
    ],
  });
}

/** Lightness of the head at a share of the face's height; the picture of the face blends into the head with it. */
export function faceLightness(share: number): number {
  const y = (FACE.low + share * (FACE.high - FACE.low)) / HEAD_SIZE[1];
  return lightness(y / 2 + 0.5, y);
}

export function torso(figure: Figure, color: string, wide = 1): void {
  const shape = lathe(
    [
      [0, 0.36],
      [0.14, 0.37],
      [0.2, 0.44],
      [0.215, 0.55],
      [0.2, 0.68],
      [0.165, 0.8],
      [0.1, 0.9],
      [0, 0.93],
    ],
    12,
  );
  figure.add(placed(shape, { scale: [wide, 1, 0.86 * wide] }), color, trunk);
}

/** A band around the trunk; `height` 0.52 is the waist. */
export function belt(figure: Figure, color: string, buckle?: string, wide = 1, height = 0.5): void {
  const band = lathe(
    [
      [0.2, height - 0.035],
      [0.232, height - 0.03],
      [0.232, height + 0.03],
      [0.2, height + 0.035],
    ],
    12,
  );
  figure.add(placed(band, { scale: [wide, 1, 0.88 * wide] }), color, trunk, { crease: 70 });
  if (!buckle) return;
  const plate = placed(softBox([0.1, 0.085, 0.04], 0.015), { at: [0, height, 0.205 * wide] });
  figure.add(plate, buckle, trunk, { crease: 80 });
}

/** A skirt of cloth or leather below the belt. */
export function skirt(figure: Figure, color: string, wide = 1, low = 0.3): void {
  const shape = lathe(
    [
      [0.235, low],
      [0.255, low + 0.005],
      [0.205, 0.5],
    ],
    12,
  );
  figure.add(placed(shape, { scale: [wide, 1, 0.9 * wide] }), color, 'Pelvis');
  const inner = lathe(
    [
      [0.2, 0.5],
      [0.245, low],
    ],
    12,
  );
  figure.add(
    placed({ points: inner.points, faces: inner.faces }, { scale: [wide, 1, 0.9 * wide] }),
    color,
    'Pelvis',
    { light: [0, 0.2] },
  );
}

export function arms(figure: Figure, sleeve: string, glove: string, thick = 1): void {
  const [shoulder, elbow, hand] = ['L UpperArm', 'L Forearm', 'L Hand'].map(jointAt);
  const path: Triple[] = [
    [0.12, 0.84, 0],
    shoulder,
    halfway(shoulder, elbow),
    elbow,
    halfway(elbow, hand),
    hand,
  ];
  const sleeves = tube(
    path,
    [0, 0.078, 0.076, 0.072, 0.07, 0.066].map((radius) => radius * thick),
    8,
  );
  limb(figure, sleeves, sleeve, ['UpperArm', 'Forearm', 'Hand'], shoulder, hand);
  const mitten = placed(ball([0.088, 0.092, 0.088], 8, 6), {
    at: [hand[0] + 0.012, hand[1] - 0.03, hand[2]],
  });
  figure.pair(mitten, glove, 'Hand');
  const cuff = placed(
    lathe(
      [
        [0.06, -0.03],
        [0.092, -0.02],
        [0.092, 0.025],
        [0.06, 0.035],
      ],
      8,
    ),
    {
      at: [hand[0] - 0.01, hand[1] + 0.045, hand[2]],
      turn: [0, 0, 22],
    },
  );
  figure.pair(cuff, glove, 'Hand', { crease: 70 });
}

export function legs(figure: Figure, cloth: string, boot: string, thick = 1): void {
  const [hip, knee, foot] = ['L Thigh', 'L Calf', 'L Foot'].map(jointAt);
  const path: Triple[] = [
    [hip[0] - 0.02, hip[1] + 0.05, 0],
    halfway(hip, knee),
    knee,
    halfway(knee, foot),
    foot,
  ];
  const trousers = tube(
    path,
    [0.1, 0.098, 0.092, 0.088, 0.084].map((radius) => radius * thick),
    8,
  );
  limb(figure, trousers, cloth, ['Thigh', 'Calf', 'Foot'], hip, foot);
  const sole = bent(ball([0.105, 0.1, 0.155], 10, 6), ([x, y, z]) => [
    x * (z > 0 ? 1.06 : 1),
    Math.max(y, -0.058),
    z,
  ]);
  figure.pair(placed(sole, { at: [foot[0], 0.062, 0.045], scale: [thick, 1, 1] }), boot, 'Foot');
  const shaft = lathe(
    [
      [0.085, 0],
      [0.09, 0.02],
      [0.1, 0.11],
      [0.118, 0.12],
      [0.118, 0.16],
      [0.09, 0.17],
    ],
    8,
  );
  figure.pair(placed(shaft, { at: [foot[0], 0.07, -0.01], scale: [thick, 1, thick] }), boot, 'Foot', {
    crease: 70,
  });
}

/** The ends belong to the outer bones whatever the middle does, so that a stretched limb has no gap. */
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

const halfway = (a: Triple, b: Triple): Triple => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2, (a[2] + b[2]) / 2];
