import type { NodeRecord } from '../../../scene3d';
import { type Part, partNode, shrink, upright } from '../../effects/part';
import type { PieceFile } from '../../kit/piece-file';
import { node } from '../../kit/tree';

/** Column of light with rising sparks. */
const glow = (lifetime: number, max: number): Part => ({
  name: 'effect_tbirth',
  material: 'large/effect_gradient1',
  cylinder: true,
  at: [0, 0, 0.1],
  turn: upright,
  emitter: {
    lifetime,
    max,
    rate: 100,
    speed: 0,
    size: [0.2, 0.3, 0.7],
    color: [0.3820755, 0.8807514, 1, 0.0627451],
    render: { mode: 'mesh' },
  },
  parts: [
    {
      name: 'effect_set3',
      material: 'light/effect_line',
      emitter: {
        lifetime: [0.3, 0.8],
        speed: [0.1, 0.3],
        size: [0.05, 0.06],
        color: [1, 0.8632252, 0.2235294, 0.7843137],
        rate: 8,
        max: 100,
        shape: { type: 'cone', radius: 0.06, angle: 0, length: 0.5, volume: true },
        sizeOverLife: shrink,
        render: { mode: 'stretched' },
      },
    },
  ],
});

/** Item that makes the hero stronger: a flat picture in a column of light. */
export const pickup =
  (name: string, picture: string, size: number) =>
  (file: PieceFile): NodeRecord => {
    const light = name === 'propwea5' ? glow(10, 1) : glow(1, 2);
    return node(name, {}, [
      file.part('mesh_plane', 'plane', picture, { at: [0, 0.188, 0], scale: size }),
      partNode(file.path, light),
    ]);
  };
