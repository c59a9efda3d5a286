import type { NodeRecord } from '../../../scene3d';
import { type PieceFile, PROP } from '../../kit/piece-file';
import { node } from '../../kit/tree';

const SIZE = [122.1543, 122.1542, 83.04034] as const;

/** Saw blade above its groove, with the end points of its path. The collider is on its parent node, a `trap`. */
export const saw = (file: PieceFile): NodeRecord =>
  node('prop_saw', { layer: PROP }, [
    node('leftSide', { at: [0.6, 0.6, 0], layer: PROP }),
    node('rightSide', { at: [-0.6, 0.6, 0], layer: PROP }),
    file.part('line', 'mesh_plane', 'Ground_2', { at: [0, 0.1, 0], scale: [4, 1, 0.5], layer: PROP }),
    node('Saw', { at: [0, 0.6, 0], layer: PROP }, [
      file.part('mesh', 'prop_Saw', 'prop', { scale: [...SIZE], layer: PROP }),
    ]),
  ]);
