import type { Triple } from '../../../scene3d';

/** Rings of a profile or corners of an outline, written as one row of numbers. */
export function pairs(numbers: number[]): [number, number][] {
  return Array.from({ length: numbers.length / 2 }, (_, i) => [numbers[i * 2], numbers[i * 2 + 1]]);
}

/** Points of a path, written as one row of numbers. */
export function triples(numbers: number[]): Triple[] {
  return Array.from({ length: numbers.length / 3 }, (_, i) => [
    numbers[i * 3],
    numbers[i * 3 + 1],
    numbers[i * 3 + 2],
  ]);
}
