import { numberedRows } from './table-rows';

/** The number on the hero at the start of each War level. */
const HERO_NUMBERS = [
  4, 7, 6, 8, 10, 6, 9, 8, 6, 11, 1, 9, 9, 6, 7, 11, 6, 11, 11, 11, 1, 16, 7, 11, 10, 13, 7, 15, 8, 8, 16,
];

/** Backdrop of each Tower level. */
const TOWER_BACKDROPS = [
  2, 2, 2, 1, 1, 1, 0, 0, 0, 2, 2, 2, 1, 1, 1, 0, 0, 0, 2, 2, 2, 1, 1, 1, 0, 0, 0, 2, 2, 2,
];

export const warLevels = () =>
  numberedRows(
    ['rid', 'rhp'],
    HERO_NUMBERS.map((number, i) => [40001 + i, number]),
  );

export const towerLevels = () =>
  numberedRows(
    ['rid', 'bg'],
    TOWER_BACKDROPS.map((backdrop, i) => [60001 + i, backdrop]),
  );
