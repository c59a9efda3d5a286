import { fetchAhead, range } from '../../mode-content';

/** Ids of the materials of digits, signs, roofs, flags and floors, loaded before the first level is built. */
export const MATERIALS = [...range(5500, 5523), ...range(5601, 5607)];
export const EFFECTS = [6201];

/** Resource ids that all levels share. `holder` is the node to which a figure's model is added. */
export const FIXED_PIECES = { stage: 60000, holder: 1200, roof: 3301, room: 3302 };

/** Background colour of the 3D view, by the level's backdrop. It is visible for a moment between two levels. */
export const SKIES = [
  [0.45, 0.48, 0.9, 1],
  [1, 0.72, 0.46, 1],
  [0.46, 0.76, 1, 1],
] as const;

export const fetchPieces = (level: number): void =>
  fetchAhead([level, ...Object.values(FIXED_PIECES), ...EFFECTS]);
