import type { NodeRecord, Quadruple, Triple } from '../../../scene3d';
import { type PieceFile, PROP, ROLE, solid } from '../../kit/piece-file';
import { node, sphere } from '../../kit/tree';

/** Tilts numbers back, towards the camera above the rooms. */
const LEANING: Quadruple = [-0.3502074, 0, 0, -0.9366722];
/** Stands a horizontal plane up, so that it faces the start. */
const STANDING: Quadruple = [0, Math.SQRT1_2, -Math.SQRT1_2, 0];

const OCCUPIED = solid(sphere([0, 1, 0], 0.5));

/** Four points around a piece. The game accesses them by index, so their order matters. */
export const around = (distance: number, height: number, layer: number): NodeRecord => {
  const points: [string, Triple][] = [
    ['front', [0, height, distance]],
    ['back', [0, height, -distance]],
    ['left', [distance, height, 0]],
    ['right', [-distance, height, 0]],
  ];
  return node(
    'pos',
    { layer },
    points.map(([name, at]) => node(name, { at, layer })),
  );
};

/** Number made of four planes, one per digit or sign, from the player's left to right. */
const number = (file: PieceFile, at: Triple, layer: number): NodeRecord =>
  node(
    'tex_num',
    { at, rotation: LEANING, layer },
    [1.08, 0.36, -0.36, -1.08].map((x, i) =>
      file.part(`num${i + 1}`, 'mesh_plane', 'gate_9', {
        at: [x, 0.599, 0],
        rotation: STANDING,
        scale: 1.2,
        layer,
      }),
    ),
  );

/** Parent node for the hero's figure. A ray towards one of the four points around the hero finds the next room. */
export const hero = (file: PieceFile): NodeRecord =>
  node('role', {}, [around(6, 1, 0), number(file, [0, 3.9, -0.1], ROLE)]);

/** Parent node for an opponent's figure. The hero stops at the nearest of the four points around it. */
export const opponent = (file: PieceFile): NodeRecord =>
  node('enemy', { layer: ROLE, ...OCCUPIED }, [around(1, 0, ROLE), number(file, [0, 3.8, 0], ROLE)]);

/** Parent node for a trap's model, with the trap's number above. */
export const trap = (file: PieceFile): NodeRecord =>
  node('prop', { layer: PROP, ...OCCUPIED }, [around(1, 0, PROP), number(file, [0, 3.8, 0], PROP)]);
