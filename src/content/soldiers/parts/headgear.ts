import type { Triple } from '../../../scene3d';
import { ball, lathe, type Profile, plate, surface, tube } from '../../kit/shapes/primitives';
import { bent, placed, type Shape } from '../../kit/shapes/shape';
import type { Figure, PartOptions } from './figure';

/** Middle of the head; headgear is built around it. */
const MIDDLE: Triple = [0, 1.22, 0];

/** Puts a shape that was built around the head's middle onto the head, nodded by `nod` degrees. */
function worn(shape: Shape, nod = 0): Shape {
  return placed(shape, { at: MIDDLE, turn: [nod, 0, 0] });
}

/** A round helmet with a thick rim; the forehead shows below it. */
export function potHelmet(figure: Figure, color: string, rim: string, nod = -14): void {
  const bowl: Profile = [
    [0.318, 0.04],
    [0.322, 0.1],
    [0.3, 0.2],
    [0.235, 0.285],
    [0.13, 0.335],
    [0, 0.35],
  ];
  figure.add(worn(lathe(bowl, 14), nod), color, 'Head');
  const edge: Profile = [
    [0.3, 0.02],
    [0.345, 0.025],
    [0.352, 0.055],
    [0.345, 0.085],
    [0.31, 0.09],
  ];
  figure.add(worn(lathe(edge, 14), nod), rim, 'Head', { crease: 80 });
}

/** A helmet that covers neck and cheeks; the face looks out of an opening. */
export function closedHelmet(figure: Figure, color: string, rim: string): void {
  const shell = lathe(
    [
      [0.26, -0.25],
      [0.315, -0.16],
      [0.332, -0.02],
      [0.325, 0.1],
      [0.29, 0.2],
      [0.2, 0.29],
      [0, 0.33],
    ],
    16,
  );
  // The front opens between brow and chin.
  const open = bent(shell, ([x, y, z]) => {
    const front = z > 0.12 && y < 0.1 ? 1 : 0;
    return front ? [x * 1.06, y, Math.min(z, 0.14)] : [x, y, z];
  });
  figure.add(worn(open), color, 'Head');
  const brow = tube(arc(0.335, -0.95, 0.95, 0.1), 0.026, 6);
  figure.add(worn(brow), rim, 'Head');
  figure.twice(
    worn(
      tube(
        [
          [0.285, 0.1, 0.175],
          [0.3, -0.04, 0.15],
          [0.262, -0.19, 0.14],
        ],
        0.024,
        6,
      ),
    ),
    rim,
    'Head',
  );
}

/** Points around the head at one height; angles in radians from the front. */
export function arc(radius: number, from: number, to: number, height: number, steps = 8): Triple[] {
  return Array.from({ length: steps + 1 }, (_, i) => {
    const angle = from + ((to - from) * i) / steps;
    return [Math.sin(angle) * radius, height, Math.cos(angle) * radius];
  });
}

/** A comb of bristles from brow to neck; it swings. */
export function comb(
  figure: Figure,
  color: string,
  high = 0.2,
  thick = 0.07,
  options: PartOptions = {},
): void {
  const steps = 7;
  const outline = Array.from({ length: steps + 1 }, (_, i): [number, number, number] => {
    const angle = -0.55 + (i / steps) * 2.5;
    const rise = high * Math.sin(Math.PI * Math.min(1, 0.25 + (i / steps) * 0.75));
    return [Math.sin(angle), Math.cos(angle), rise];
  });
  const wall = (side: number) =>
    surface(
      (u, v) => {
        const [s, c, rise] = outline[Math.round(u * steps)];
        const radius = 0.31 + rise * v;
        return [side * thick * (v < 0.5 ? 0.5 : 1) * (v > 0.9 ? 0.55 : 1), c * radius, -s * radius];
      },
      steps,
      2,
    );
  const left = wall(1);
  const right = { points: wall(-1).points, faces: wall(-1).faces.map((face) => face.slice().reverse()) };
  const top = surface(
    (u, v) => {
      const [s, c, rise] = outline[Math.round(u * steps)];
      return [thick * 0.55 * (1 - 2 * v), c * (0.31 + rise * 1.04), -s * (0.31 + rise * 1.04)];
    },
    steps,
    1,
  );
  for (const shape of [left, right, top])
    figure.add(worn(shape), color, swinging, { ...options, crease: 80 });
}

/** Sticks to the helmet below, sways above. */
const swinging = ([, y]: Triple): [string, string, number] => [
  'Head',
  'Crest',
  Math.min(0.8, Math.max(0, (y - 1.5) / 0.25)),
];

/** A bunch of feathers at the top of a helmet. */
export function plume(figure: Figure, color: string, size = 1): void {
  const path: Triple[] = [
    [0, 0.3, -0.04],
    [0, 0.42, -0.08],
    [0, 0.5, -0.19],
    [0, 0.46, -0.33],
    [0, 0.34, -0.4],
  ];
  const feather = tube(
    path.map(([x, y, z]): Triple => [x, 0.3 + (y - 0.3) * size, z * size]),
    [0.02, 0.075, 0.1, 0.08, 0].map((radius) => radius * size),
    8,
  );
  figure.add(worn(feather), color, swinging);
}

/** Curved horns at both sides. */
export function horns(figure: Figure, color: string, size = 1): void {
  const path: Triple[] = [
    [0.27, 0.1, 0],
    [0.36, 0.13, 0],
    [0.43, 0.21, 0.01],
    [0.44, 0.32, 0.03],
  ];
  const horn = tube(
    path.map(([x, y, z]): Triple => [0.27 + (x - 0.27) * size, 0.1 + (y - 0.1) * size, z]),
    [0.075, 0.065, 0.045, 0].map((radius) => radius * size),
    8,
  );
  figure.twice(worn(horn), color, 'Head');
}

/** Points of gold around a band. */
export function crown(figure: Figure, color: string, jewel?: string, height = 0.17): void {
  const band = lathe(
    [
      [0.255, 0.17],
      [0.275, 0.17],
      [0.285, 0.24],
      [0.262, 0.24],
    ],
    12,
  );
  figure.add(worn(band, -8), color, 'Head', { crease: 30 });
  const point = plate(
    [
      [-0.07, 0],
      [0.07, 0],
      [0.062, 0.04],
      [0, height],
      [-0.062, 0.04],
    ],
    0.035,
    0.8,
    0,
    [0, 0.05],
  );
  for (let i = 0; i < 6; i++) {
    const angle = (i / 6) * 360;
    const turn = placed(placed(point, { at: [0, 0.215, 0.272], turn: [6, 0, 0] }), { turn: [0, angle, 0] });
    figure.add(worn(turn, -8), color, 'Head');
  }
  if (jewel)
    figure.add(worn(placed(ball([0.04, 0.05, 0.03], 6, 4), { at: [0, 0.22, 0.29] }), -8), jewel, 'Head');
}

/** Cloth over head and shoulders with the face free; `peak` pulls the top up and back. */
export function hood(figure: Figure, color: string, lining: string, peak = 0.08): void {
  const shell = bent(ball([0.345, 0.33, 0.335], 14, 9), ([x, y, z]) => {
    const pulled = Math.max(0, y / 0.33) ** 3;
    return [x * (1 - pulled * 0.3), y + pulled * peak, Math.min(z, 0.2 + y * 0.25) - pulled * peak * 0.8];
  });
  figure.add(worn(shell), color, 'Head');
  const opening = Array.from({ length: 13 }, (_, i): Triple => {
    const angle = (i / 12) * Math.PI * 2;
    const y = Math.cos(angle) * 0.235 - 0.01;
    return [Math.sin(angle) * 0.268, y, 0.185 + y * 0.25];
  });
  figure.add(worn(tube(opening, 0.036, 6, false)), lining, 'Head');
}

/** A cap of hair with a fringe. */
export function hair(figure: Figure, color: string, long = false): void {
  const cap = bent(ball([0.325, 0.31, 0.315], 14, 9), ([x, y, z]) => {
    const low = long ? -0.3 : -0.12;
    const line = z > 0.05 ? 0.1 + Math.abs(x) * -0.25 : low;
    return [x, Math.max(y, line), y < line && z > 0.05 ? z * 0.9 : z];
  });
  figure.add(worn(cap, -4), color, 'Head');
}

/** A ponytail or the end of a headband; it swings. */
export function tail(figure: Figure, color: string, from: Triple, to: Triple, thick = 0.06): void {
  const middle: Triple = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2 + 0.05, (from[2] + to[2]) / 2];
  figure.add(worn(tube([from, middle, to], [thick * 0.6, thick, 0], 6)), color, swinging);
}

/** A band around the forehead. */
export function headband(figure: Figure, color: string, height = 0.12): void {
  const band = lathe(
    [
      [0.285, height - 0.045],
      [0.318, height - 0.035],
      [0.312, height + 0.035],
      [0.275, height + 0.045],
    ],
    14,
  );
  figure.add(worn(band, -8), color, 'Head', { crease: 80 });
}

/** A tall hat with a wide brim, its top bent back. */
export function wizardHat(figure: Figure, color: string, band: string, height = 0.5): void {
  const hat = bent(
    lathe(
      [
        [0.3, 0.12],
        [0.47, 0.1],
        [0.48, 0.125],
        [0.3, 0.16],
        [0.25, 0.27],
        [0.16, 0.42],
        [0.075, 0.55],
        [0, 0.62],
      ],
      14,
    ),
    ([x, y, z]) => {
      const up = Math.max(0, y - 0.16);
      return [x, 0.12 + (y - 0.12) * (height / 0.5), z - up * up * 0.9];
    },
  );
  figure.add(
    worn(hat, -12),
    color,
    ([, y]) => ['Head', 'Crest', Math.min(0.7, Math.max(0, (y - 1.55) / 0.3))],
    { crease: 70 },
  );
  figure.add(
    worn(
      lathe(
        [
          [0.29, 0.15],
          [0.312, 0.155],
          [0.288, 0.215],
          [0.26, 0.215],
        ],
        14,
      ),
      -12,
    ),
    band,
    'Head',
  );
}

/** A full beard below the face. */
export function beard(figure: Figure, color: string, long = 0.12): void {
  const shape = bent(ball([0.24, 0.16, 0.12], 10, 6), ([x, y, z]) => [
    x * (y < 0 ? 1 + y * 2.4 : 1),
    y < 0 ? y * (1 + long * 5) : Math.min(y, 0.04 + Math.abs(x) * 0.7),
    z,
  ]);
  figure.add(placed(shape, { at: [0, 1.03, 0.19] }), color, 'Head');
}

/** Plate in front of the eyes with a slit, or goggles. */
export function visor(figure: Figure, color: string, height = -0.04, high = 0.12): void {
  const plateAround = surface(
    (u, v) => {
      const angle = -0.95 + u * 1.9;
      const bulge = 0.318 + Math.sin(v * Math.PI) * 0.02;
      return [Math.sin(angle) * bulge, height + (v - 0.5) * high, Math.cos(angle) * bulge];
    },
    8,
    2,
  );
  figure.add(worn(plateAround), color, 'Head');
}

/** Ears of an animal hat or helmet. */
export function ears(figure: Figure, color: string, inner: string): void {
  const ear = placed(ball([0.085, 0.1, 0.045], 8, 6), { at: [0.2, 0.29, 0] });
  figure.twice(worn(ear), color, 'Head');
  figure.twice(worn(placed(ball([0.05, 0.062, 0.02], 8, 4), { at: [0.2, 0.285, 0.035] })), inner, 'Head');
}

/** Feathered wings at the sides of a helmet. */
export function helmetWings(figure: Figure, color: string, size = 1, options: PartOptions = {}): void {
  const outline: [number, number][] = [
    [0, -0.06],
    [0.07, -0.04],
    [0.17, 0.06],
    [0.2, 0.2],
    [0.13, 0.14],
    [0.12, 0.24],
    [0.06, 0.16],
    [0.02, 0.22],
    [-0.03, 0.06],
  ];
  const wing = placed(plate(outline, 0.05, 0.75, 0.01, [0.05, 0.06]), {
    at: [0.32, 0.1, 0],
    turn: [0, 60, -18],
    scale: size,
  });
  figure.twice(worn(wing), color, 'Head', { ...options, crease: 70 });
}
