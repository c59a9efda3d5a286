import type { NodeRecord } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { holder, roof, room } from './building';

/** Everything that towers are put together from, by resource id. */
export const PIECES: Record<number, (file: PieceFile) => NodeRecord> = {
  1200: holder,
  3301: roof,
  3302: room,
};
