import { FIRST_SOLDIER } from '../../../shared/soldier-models';
import { fetchAhead, range } from '../../mode-content';
import { PIECES } from '../rooms/occupants';

/** Ids of the materials of the digits and signs above the figures, loaded before the first level is built. */
export const MATERIALS = range(5400, 5411);
export const EFFECTS = [6101, 6102, 6103];

/** Resource ids that all levels share: of the 3D scene, the hero's node and his model. */
export const FIXED_PIECES = { stage: 40000, hero: 1100, heroModel: FIRST_SOLDIER };

/** Resource ids of all pieces that a level needs. `level` is the id of the level's 3D layout. */
export const piecesOf = (level: number): number[] => [
  level,
  ...Object.values(FIXED_PIECES),
  ...Object.values(PIECES),
];

export const fetchPieces = (level: number): void => fetchAhead([...piecesOf(level), ...EFFECTS]);
