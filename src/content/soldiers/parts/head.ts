import type { Triple } from '../../../scene3d';
import { ball, surface } from '../../kit/shapes/primitives';
import { FACE_FIELD } from '../look/palette';
import { type Figure, lightness } from './figure';
import { aroundHead, worn } from './on-head';

const SIZE: Triple = [0.3, 0.28, 0.285];
/** Edges of the face, relative to the middle of the head. */
const FACE = { wide: 0.22, low: -0.2, high: 0.16 };

/** Scale that lifts the face slightly off the surface of the head. */
const LIFT = 1.015;

/** Range of the head's lightness, within 0 to 1. Narrow, so that the lower part of the face isn't dark. */
const LIGHT: [low: number, high: number] = [0.58, 0.85];

export function head(figure: Figure): void {
  figure.add(worn(ball(SIZE, 12, 8)), 'skin', 'Head', { light: LIGHT });
  // The face is a patch just in front of the head. It has enough triangles to follow the head's curve; otherwise the
  // head would show through.
  const patch = surface(
    (u, v) => {
      const y = FACE.low + v * (FACE.high - FACE.low);
      const round = Math.sqrt(1 - (y / SIZE[1]) ** 2);
      const x = (u * 2 - 1) * Math.min(FACE.wide, SIZE[0] * round * 0.85);
      const z = SIZE[2] * Math.sqrt(round ** 2 - (x / SIZE[0]) ** 2);
      return [x * LIFT, y * LIFT, z * LIFT];
    },
    8,
    6,
  );
  figure.add(worn(patch), 'skin', 'Head', {
    uv: (point) => {
      const [x, y] = aroundHead(point).map((part) => part / LIFT);
      return [
        FACE_FIELD.left + (x / FACE.wide / 2 + 0.5) * FACE_FIELD.size,
        FACE_FIELD.bottom + ((y - FACE.low) / (FACE.high - FACE.low)) * FACE_FIELD.size,
      ];
    },
  });
}

/**
 * Lightness of the head behind the face, from the face's lower edge (0) to its upper edge (1). The background of the
 * face has the same lightness, which hides the edges.
 */
export function faceLightness(share: number): number {
  const y = (FACE.low + share * (FACE.high - FACE.low)) / SIZE[1];
  return LIGHT[0] + (LIGHT[1] - LIGHT[0]) * lightness(y / 2 + 0.5, y);
}
