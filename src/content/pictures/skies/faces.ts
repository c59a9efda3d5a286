type Direction = [x: number, y: number, z: number];

/** Faces of the sky's cube, named after the direction in which they lie. */
export type Face = 'PositiveZ' | 'PositiveY' | 'NegativeY';

/**
 * Direction from the camera to the pixel at (a, b), from -1 (left, top) to 1 (right, bottom). All four sides share one
 * picture, because the sky repeats every 90 degrees.
 */
export const FACES: Record<Face, (a: number, b: number) => Direction> = {
  PositiveZ: (a, b) => [a, -b, 1],
  PositiveY: (a, b) => [a, 1, b],
  NegativeY: (a, b) => [a, -1, -b],
};
