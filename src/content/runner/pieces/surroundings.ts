import type { NodeRecord, Triple } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { node } from '../../kit/tree';
import { LYING } from './finish';

const AHEAD = { at: [0, -1, 400] as Triple, rotation: LYING, scale: [1000, 1000, 1] as Triple };

/** Ground around the track: land, water or nothing. Each level shows one of the three. */
export const backdrop = (file: PieceFile): NodeRecord =>
  node('env', {}, [
    file.part('floor1', 'plane', 'bg_land', AHEAD),
    file.part('floor2', 'plane', 'Water', AHEAD),
    node('floor3', AHEAD),
  ]);

/** Parent node for the soldiers of the crowd. */
export const crowdRoot = (): NodeRecord => node('role');
