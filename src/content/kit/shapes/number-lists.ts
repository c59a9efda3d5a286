import type { Triple } from '../../../scene3d';

/** Groups a flat list of numbers into pairs, e.g. the rings of a profile or the corners of an outline. */
export function pairs(numbers: number[]): [number, number][] {
  return Array.from({ length: numbers.length / 2 }, (_, i) => [numbers[i * 2], numbers[i * 2 + 1]]);
}

/** Groups a flat list of numbers into the points of a path. */
export function triples(numbers: number[]): Triple[] {
  return Array.from({ length: numbers.length / 3 }, (_, i) => [
    numbers[i * 3],
    numbers[i * 3 + 1],
    numbers[i * 3 + 2],
  ]);
}
