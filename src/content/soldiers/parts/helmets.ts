import type { Triple } from '../../../scene3d';
import { pairs, triples } from '../../kit/shapes/number-lists';
import { lathe, type Profile, plate, surface, tube } from '../../kit/shapes/primitives';
import { bent, placed } from '../../kit/shapes/shape';
import type { Figure, PartOptions } from './figure';
import { worn } from './on-head';

/** A round helmet with a thick rim; the forehead shows below it. */
export function potHelmet(figure: Figure, color: string, rim: string, nod = -14): void {
  const bowl: Profile = pairs([
    0.32, 0.05, 0.323, 0.11, 0.31, 0.17, 0.28, 0.23, 0.235, 0.281, 0.175, 0.32, 0.095, 0.344, 0, 0.352,
  ]);
  figure.add(worn(lathe(bowl, 24), nod), color, 'Head');
  const edge: Profile = pairs([0.3, 0.015, 0.358, 0.055, 0.308, 0.1]);
  figure.add(worn(lathe(edge, 24), nod), rim, 'Head', { crease: 80 });
}

/** A raised stripe over a round helmet, from front to back. It makes soldiers recognisable from above. */
export function stripe(figure: Figure, color: string, nod = -14): void {
  const path = Array.from({ length: 9 }, (_, i): Triple => {
    const angle = -1.3 + (i / 8) * 2.6;
    return [0, 0.06 + Math.cos(angle) * 0.308, Math.sin(angle) * 0.34];
  });
  const band = placed(tube(path, 0.032, 4, false), { scale: [1.9, 1, 1] });
  figure.add(worn(band, nod), color, 'Head');
}

/** A helmet that covers neck and cheeks, with an opening for the face. */
export function closedHelmet(figure: Figure, color: string, rim: string): void {
  const shell = lathe(
    pairs([
      0.26, -0.25, 0.315, -0.16, 0.332, -0.02, 0.325, 0.1, 0.29, 0.2, 0.21, 0.285, 0.1, 0.335, 0, 0.342,
    ]),
    14,
  );
  // Opens the front between brow and chin.
  const open = bent(shell, ([x, y, z]) => {
    const front = z > 0.12 && y < 0.1 ? 1 : 0;
    return front ? [x * 1.06, y, Math.min(z, 0.14)] : [x, y, z];
  });
  figure.add(worn(open), color, 'Head');
  const brow = tube(arc(0.335, -0.95, 0.95, 0.1, 6), 0.028, 5);
  figure.add(worn(brow), rim, 'Head');
  figure.twice(
    worn(tube(triples([0.285, 0.1, 0.175, 0.3, -0.04, 0.15, 0.262, -0.19, 0.14]), 0.026, 5)),
    rim,
    'Head',
  );
}

/** Points on an arc around the head, all at the same height. Angles are in radians, 0 at the front. */
function arc(radius: number, from: number, to: number, height: number, steps: number): Triple[] {
  return Array.from({ length: steps + 1 }, (_, i) => {
    const angle = from + ((to - from) * i) / steps;
    return [Math.sin(angle) * radius, height, Math.cos(angle) * radius];
  });
}

/** A crest of bristles from brow to neck, which swings. */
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
      return [thick * 0.55 * (1 - 2 * v), c * (0.31 + rise), -s * (0.31 + rise)];
    },
    steps,
    1,
  );
  for (const shape of [left, right, top])
    figure.add(worn(shape), color, swinging, { ...options, crease: 80 });
}

/** Bone weights for parts that are fixed to the helmet at the bottom and sway at the top. */
export const swinging = ([, y]: Triple): [string, string, number] => [
  'Head',
  'Crest',
  Math.min(0.8, Math.max(0, (y - 1.56) / 0.25)),
];

/** A bunch of feathers at the top of a helmet. */
export function plume(figure: Figure, color: string, size = 1): void {
  const path: Triple[] = triples([
    0, 0.3, -0.04, 0, 0.42, -0.08, 0, 0.5, -0.19, 0, 0.46, -0.33, 0, 0.34, -0.4,
  ]);
  const feather = tube(
    path.map(([x, y, z]): Triple => [x, 0.3 + (y - 0.3) * size, z * size]),
    [0.02, 0.075, 0.1, 0.08, 0].map((radius) => radius * size),
    8,
  );
  figure.add(worn(feather), color, swinging);
}

export function horns(figure: Figure, color: string, size = 1): void {
  const path: Triple[] = triples([0.26, 0.12, 0, 0.35, 0.17, 0, 0.385, 0.27, 0.01, 0.35, 0.39, 0.03]);
  const horn = tube(
    path.map(([x, y, z]): Triple => [0.27 + (x - 0.27) * size, 0.1 + (y - 0.1) * size, z]),
    [0.075, 0.065, 0.045, 0].map((radius) => radius * size),
    8,
  );
  figure.twice(worn(horn), color, 'Head');
}

/** A plate in front of the eyes, such as a visor or goggles. */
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

export function helmetWings(figure: Figure, color: string, size = 1, options: PartOptions = {}): void {
  const outline: [number, number][] = pairs([
    0, -0.06, 0.07, -0.04, 0.17, 0.06, 0.2, 0.2, 0.13, 0.14, 0.12, 0.24, 0.06, 0.16, 0.02, 0.22, -0.03, 0.06,
  ]);
  const wing = placed(plate(outline, 0.05, 0.75, 0.01, [0.05, 0.06]), {
    at: [0.305, 0.1, 0],
    turn: [0, 70, -14],
    scale: size,
  });
  figure.twice(worn(wing), color, 'Head', { ...options, crease: 70 });
}
