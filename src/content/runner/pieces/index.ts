import type { NodeRecord } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { bullet } from './bullet';
import { finishArea } from './finish';
import { gatePair, singleGate } from './gates';
import * as obstacles from './obstacles';
import { pickup } from './pickup';
import { backdrop, crowdRoot } from './surroundings';

export { PieceFile } from '../../kit/piece-file';

/** Builders of the pieces from which the game assembles levels, by resource id. */
export const PIECES: Record<number, (file: PieceFile) => NodeRecord> = {
  1000: crowdRoot,
  3001: obstacles.roller,
  3002: obstacles.hammer,
  3003: obstacles.slidingSaw,
  3004: obstacles.slidingPillar,
  3005: gatePair,
  3006: singleGate,
  3007: obstacles.saw,
  3008: obstacles.spikes,
  3009: obstacles.pillar,
  3010: pickup,
  3101: bullet,
  4001: backdrop,
  4002: finishArea,
};
