import { FIRST_SOLDIER } from '../../../shared/soldier-models';
import { fetchAhead, range } from '../../mode-content';
import { PIECES } from '../rooms/occupants';

/** Characters over the figures: wanted at once when they are wanted. */
export const MATERIALS = range(5400, 5411);
export const EFFECTS = [6101, 6102, 6103];

/** What every level is made of, besides its file and the opponents. */
export const FIXED_PIECES = { stage: 40000, hero: 1100, heroModel: FIRST_SOLDIER };

/** No level can stand without them. */
export const piecesOf = (level: number): number[] => [
  level,
  ...Object.values(FIXED_PIECES),
  ...Object.values(PIECES),
];

export const fetchPieces = (level: number): void => fetchAhead([...piecesOf(level), ...EFFECTS]);
