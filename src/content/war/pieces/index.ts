import type { NodeRecord } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { chest } from './chest';
import { door } from './door';
import { hero, opponent, trap } from './holders';
import { saw } from './saw';

/** Builders of the pieces that the game places in levels, by resource id. */
export const PIECES: Record<number, (file: PieceFile) => NodeRecord> = {
  1100: hero,
  2100: opponent,
  3200: trap,
  3201: door,
  3202: chest,
  3203: saw,
};
