import type { NodeRecord } from '../../../scene3d';
import { ORIGIN, type PieceFile, PROP, solid, UPRIGHT } from '../../kit/piece-file';
import { node, sphere } from '../../kit/tree';

/** The pickup: a sign that offers better soldiers for watching a video, with a small video icon. */
export const pickup = (file: PieceFile): NodeRecord =>
  node('prop_ad', { layer: PROP, ...solid(sphere(ORIGIN, 1.3)) }, [
    file.part('mesh_plane', 'mesh_plane', 'tex_aduup', {
      at: [0, 1.5, 0],
      rotation: UPRIGHT,
      scale: [2.5, 1, 2.5],
      layer: PROP,
    }),
    file.part('ad', 'mesh_plane', 'tex_ad', {
      at: [-0.5, 2.152, -0.05],
      rotation: UPRIGHT,
      scale: [0.6, 1, 0.6],
      layer: PROP,
    }),
  ]);
