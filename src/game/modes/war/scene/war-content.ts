import { FIRST_SOLDIER } from '../../../shared/soldier-models';
import { fetchAhead, range } from '../../mode-content';

/** Characters over the figures: wanted at once when they are wanted. */
export const MATERIALS = range(5400, 5411);
export const EFFECTS = [6101, 6102, 6103];

/** What every level is made of, besides its file and the opponents. */
export const FIXED_PIECES = { stage: 40000, hero: 1100, heroModel: FIRST_SOLDIER };
const IN_ROOMS = [2100, 3200, 3201, 3202, 3203];

/** No level can stand without them. */
export const piecesOf = (level: number): number[] => [level, ...Object.values(FIXED_PIECES), ...IN_ROOMS];

export const fetchPieces = (level: number): void => fetchAhead([...piecesOf(level), ...EFFECTS]);
