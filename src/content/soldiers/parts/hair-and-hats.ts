import type { Triple } from '../../../scene3d';
import { pairs, triples } from '../../kit/shapes/number-lists';
import { ball, lathe, surface, tube } from '../../kit/shapes/primitives';
import { bent, joined, placed } from '../../kit/shapes/shape';
import type { Figure } from './figure';
import { swinging } from './helmets';
import { worn } from './on-head';

/** A crown with eight points, wider at the top. */
export function crown(figure: Figure, color: string, jewel?: string, height = 0.17): void {
  const wall = (radius: number) =>
    surface(
      (u, v) => {
        const isPoint = Math.round(u * 16) % 2 === 0;
        const y = v * (isPoint ? height + 0.06 : 0.1);
        const around = radius + y * 0.22;
        return [Math.sin(u * Math.PI * 2) * around, 0.17 + y, Math.cos(u * Math.PI * 2) * around];
      },
      16,
      1,
    );
  const inside = wall(0.262);
  const ring = joined(wall(0.285), { ...inside, faces: inside.faces.map((face) => face.slice().reverse()) });
  figure.add(worn(ring, -8), color, 'Head', { crease: 35 });
  const band = lathe(pairs([0.27, 0.155, 0.302, 0.165, 0.308, 0.205, 0.28, 0.22]), 12);
  figure.add(worn(band, -8), color, 'Head', { crease: 80 });
  if (jewel)
    figure.add(worn(placed(ball([0.045, 0.055, 0.03], 6, 4), { at: [0, 0.24, 0.31] }), -8), jewel, 'Head');
}

/** A hood over head and shoulders that leaves the face free. `peak` pulls its top up and back. */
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

/** A ponytail, or the loose end of a headband, which swings. */
export function tail(figure: Figure, color: string, from: Triple, to: Triple, thick = 0.06): void {
  const middle: Triple = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2 + 0.05, (from[2] + to[2]) / 2];
  figure.add(worn(tube([from, middle, to], [thick * 0.6, thick, 0], 6)), color, swinging);
}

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
      pairs([0.3, 0.12, 0.47, 0.1, 0.48, 0.125, 0.3, 0.16, 0.25, 0.27, 0.16, 0.42, 0.075, 0.55, 0, 0.62]),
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
    ([, y]) => ['Head', 'Crest', Math.min(0.7, Math.max(0, (y - 1.6) / 0.3))],
    { crease: 70 },
  );
  figure.add(
    worn(lathe(pairs([0.29, 0.15, 0.312, 0.155, 0.288, 0.215, 0.26, 0.215]), 14), -12),
    band,
    'Head',
  );
}

/** A full beard of soft locks, with a moustache. */
export function beard(figure: Figure, color: string, long = 0.12): void {
  const lock = (at: Triple, size: Triple, turn: number) =>
    worn(placed(ball(size, 8, 5), { at, turn: [0, 0, turn] }));
  figure.add(lock([0, -0.27 - long * 0.4, 0.2], [0.13, 0.1 + long * 0.7, 0.085], 0), color, 'Head');
  figure.twice(lock([0.135, -0.205, 0.185], [0.085, 0.125, 0.075], 28), color, 'Head');
  figure.twice(lock([0.065, -0.118, 0.268], [0.078, 0.036, 0.036], -16), color, 'Head');
}

/** Ears of an animal hat or helmet. */
export function ears(figure: Figure, color: string, inner: string): void {
  const ear = placed(ball([0.085, 0.1, 0.045], 8, 6), { at: [0.2, 0.29, 0] });
  figure.twice(worn(ear), color, 'Head');
  figure.twice(worn(placed(ball([0.05, 0.062, 0.02], 8, 4), { at: [0.2, 0.285, 0.035] })), inner, 'Head');
}

/** Two antennae with knobs that wobble. */
export function feelers(figure: Figure, stalk: string, tip: string): void {
  const path: Triple[] = triples([0.1, 0.24, 0, 0.14, 0.36, 0.02, 0.2, 0.45, 0.03]);
  figure.twice(worn(tube(path, 0.022, 5, false)), stalk, swinging);
  figure.twice(worn(placed(ball(0.06, 7, 5), { at: [0.205, 0.47, 0.03] })), tip, swinging);
}
