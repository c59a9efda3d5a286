import type { NodeRecord } from '../../../scene3d';
import { type PieceFile, PROP, solid } from '../../kit/piece-file';
import { box, node } from '../../kit/tree';

/** Double door. The points `front` and `back` tell the game from which side the hero comes. */
export const door = (file: PieceFile): NodeRecord => {
  const leaf = (name: 'door1' | 'door2', x: number) =>
    file.part(name, name, 'env_door_orange', { at: [x, 0, -0.0004127026], layer: PROP });
  return node('maindoor', { layer: PROP, ...solid(box([0, 1.2, 0], [3, 2, 0.2])) }, [
    node('door', { layer: PROP }, [leaf('door1', -1.5), leaf('door2', 1.5)]),
    node('pos', { layer: PROP }, [
      node('front', { at: [0, 1, 0.5], layer: PROP }),
      node('back', { at: [0, 1, -0.5], layer: PROP }),
    ]),
  ]);
};
