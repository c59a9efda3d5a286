import { fetchAhead, range } from '../../mode-content';

/** Signs of the numbers, and the looks of roofs, flags and rooms: wanted at once when they are wanted. */
export const MATERIALS = [...range(5500, 5523), ...range(5601, 5607)];
export const EFFECTS = [6201];

/** What every level is made of, besides its file and those who stand in it. */
export const FIXED_PIECES = { stage: 60000, holder: 1200, roof: 3301, room: 3302 };

/** Sky of each backdrop, which shows for a moment between two levels. */
export const SKIES = [
  [0.45, 0.48, 0.9, 1],
  [1, 0.72, 0.46, 1],
  [0.46, 0.76, 1, 1],
] as const;

export const fetchPieces = (level: number): void =>
  fetchAhead([level, ...Object.values(FIXED_PIECES), ...EFFECTS]);
