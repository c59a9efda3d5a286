type Direction = [x: number, y: number, z: number];

/** Faces have the names of the axes along which they look. */
export type Face = 'PositiveZ' | 'PositiveY' | 'NegativeY';

/**
 * Where the pixel at (a, b) of a face looks; a runs to the right and b down, from -1 to 1. The sky repeats every quarter
 * of the round, so one picture serves all four sides.
 */
export const FACES: Record<Face, (a: number, b: number) => Direction> = {
  PositiveZ: (a, b) => [a, -b, 1],
  PositiveY: (a, b) => [a, 1, b],
  NegativeY: (a, b) => [a, -1, -b],
};
