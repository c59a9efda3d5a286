import type { NodeRecord } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { holder, roof, room } from './building';
import { chest } from './chests';
import { pickup } from './pickups';
import * as traps from './traps';

/** Builders of the pieces from which the game assembles towers, by resource id. */
export const PIECES: Record<number, (file: PieceFile) => NodeRecord> = {
  1200: holder,
  3301: roof,
  3302: room,
  3401: traps.rotating,
  3402: traps.saw,
  3403: traps.trap,
  3404: pickup('propwea1', 'Weapon_L1_1', 0.5),
  3405: pickup('propwea2', 'wea1', 0.26),
  3406: pickup('propwea3', 'wea3', 0.33),
  3407: pickup('propwea4', 'heart2', 0.28),
  3408: pickup('propwea5', 'heart3', 0.28),
  3409: chest(1),
  3410: chest(2),
};
