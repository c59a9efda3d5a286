import type { NodeRecord, Triple } from '../../../scene3d';
import { ORIGIN, type PieceFile, solid } from '../../kit/piece-file';
import { box, node } from '../../kit/tree';

const ROLE = 8;
const DOCK = 11;

/**
 * Parent node for an occupant of a room. It has a child node for each kind (hero, enemy, object), four planes for the
 * number, and a collider by which the player drags the hero.
 */
export const holder = (file: PieceFile): NodeRecord =>
  node('role', { layer: ROLE, ...solid(box([0, 0.25, 0], [0.35, 0.5, 1])) }, [
    node('hp_player', { layer: ROLE, rotation: [0, -0.258819, 0, -0.9659259] }),
    node('hp_enemy', { layer: ROLE, rotation: [0, 0.5, 0, -0.8660254] }),
    node('hp_prop', { layer: ROLE }),
    node('num', { layer: ROLE }, [
      sign(file, 'num2', -0.0375, '2b'),
      sign(file, 'num3', 0.0375, '2b'),
      sign(file, 'num4', 0.1125, '2b'),
      sign(file, 'num1', -0.1125, 'num_addb'),
    ]),
  ]);

const sign = (file: PieceFile, name: string, x: number, picture: string): NodeRecord =>
  file.part(name, 'plane', picture, { at: [x, 0.515, 0.2], scale: 0.1, layer: ROLE });

/** Places of a room's occupants, from left to right. The game recognises the rightmost place by its x. */
const PLACES: Triple[] = [
  [-0.228, -0.25, 0.3],
  [0.095, -0.25, 0.3],
  [0.35, -0.25, 0.3],
];

/** One storey of a tower. When the game adds a storey during a level, it scales up the first child node. */
export const room = (file: PieceFile): NodeRecord =>
  node('prop_room', { layer: DOCK, ...solid(box(ORIGIN, [1.1, 0.7, 0.1])) }, [
    node('room_base', { layer: DOCK }, [
      file.part('mesh_plane', 'plane', 'room', { scale: [1.1, 0.7, 1], layer: DOCK }),
      node(
        'hp_',
        { layer: DOCK },
        PLACES.map((at) => node('role', { at, layer: DOCK })),
      ),
    ]),
  ]);

/** Top of a tower with its flag. The game places it one storey above the highest room. */
export const roof = (file: PieceFile): NodeRecord =>
  node('build', {}, [
    node('room_top', { at: [0, -0.625, 0] }, [
      file.part('mesh_plane (4)', 'plane', 'top_red', { at: [0, 0.67, 0.01], scale: 1.42 }),
    ]),
    node('room_qizhi', { at: [0, -0.625, 0] }, [
      file.part('mesh_plane', 'plane', 'qizhi_red', { at: [0.703, 0.236, -0.1], scale: [0.7, 0.7, 1] }),
    ]),
  ]);
