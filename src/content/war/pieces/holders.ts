import type { NodeRecord, Quadruple, Triple } from '../../../scene3d';
import { type PieceFile, PROP, ROLE, solid } from '../../kit/piece-file';
import { node, sphere } from '../../kit/tree';

/** Leans numbers back towards the camera above the rooms. */
const LEANING: Quadruple = [-0.3502074, 0, 0, -0.9366722];
/** Stands a lying plane up, its face to the start. */
const STANDING: Quadruple = [0, Math.SQRT1_2, -Math.SQRT1_2, 0];

const OCCUPIED = solid(sphere([0, 1, 0], 0.5));

/** Points around the middle, in the order in which swipes and the rules count them. */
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

/** Four planes for a number; the first one is at the player's left. */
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

/** Holds the hero's figure; his points show how far he looks. */
export const hero = (file: PieceFile): NodeRecord =>
  node('role', {}, [around(6, 1, 0), number(file, [0, 3.9, -0.1], ROLE)]);

/** Holds an opponent's figure. The hero stops at one of the points. */
export const opponent = (file: PieceFile): NodeRecord =>
  node('enemy', { layer: ROLE, ...OCCUPIED }, [around(1, 0, ROLE), number(file, [0, 3.8, 0], ROLE)]);

/** Holds a trap. */
export const trap = (file: PieceFile): NodeRecord =>
  node('prop', { layer: PROP, ...OCCUPIED }, [around(1, 0, PROP), number(file, [0, 3.8, 0], PROP)]);
