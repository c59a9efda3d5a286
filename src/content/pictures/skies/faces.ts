type Direction = [x: number, y: number, z: number];

/**
 * Where the pixel at (a, b) of a face looks; a runs to the right and b down, from -1 to 1. The sky repeats every quarter
 * of the round, so one picture serves all four sides.
 */
export const FACES: Record<'side' | 'up' | 'down', (a: number, b: number) => Direction> = {
  side: (a, b) => [a, -b, 1],
  up: (a, b) => [a, 1, b],
  down: (a, b) => [a, -1, -b],
};
