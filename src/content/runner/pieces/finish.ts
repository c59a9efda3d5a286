import type { NodeRecord, Quadruple, Triple } from '../../../scene3d';
import { ORIGIN, type PieceFile, PROP, solid } from '../../kit/piece-file';
import { box, node } from '../../kit/tree';
import { HALF_TURN } from '../../kit/turns';
import { COLUMNS, DOCK_ROWS, PLATE } from '../merge-board';

/** Lays an upright plane flat on the ground, facing up. The top of its texture points towards the player. */
export const LYING: Quadruple = [Math.SQRT1_2, 0, 0, -Math.SQRT1_2];
/** Lays an upright plane flat on the ground, facing up. The top of its texture points away from the player. */
const LYING_UPRIGHT: Quadruple = [0, Math.SQRT1_2, Math.SQRT1_2, 0];

const GROUND = 13;
const DELETE = 17;

const places = (rows: number[], make: (name: string, at: Triple) => NodeRecord): NodeRecord[] =>
  rows.flatMap((z, row) => COLUMNS.map((x, i) => make(`point${row * COLUMNS.length + i + 1}`, [x, 0, z])));

/** Area at the end of every track: merge board, enemy places, and three kinds of scenery, one of which is shown. */
export function finishArea(file: PieceFile): NodeRecord {
  return node('fnish', {}, [
    node('env', {}, [
      stage(file, 1, [0.1241005, 0.01, -5.346399], 6.6, ['M_Stage2', 'M_map4', 'M_Road']),
      stage(file, 2, [0.0841, 0.01, -5.346399], 6.6, ['M_map4']),
      stage(file, 3, [0, 0.01, -5.371], 6, [
        'M_map4',
        'M_StageAcc',
        'M_Acc01',
        'M_Acc02',
        'M_Floor',
        'M_map5',
      ]),
    ]),
    node(
      'hp_enemy',
      {},
      places([13.85001, 16.35001, 18.85001], (name, at) => node(name, { at, rotation: HALF_TURN })),
    ),
    node(
      'hp_player',
      {},
      places(DOCK_ROWS, (name, at) => node(name, { at, ...solid(box([0, 0, 0.1], [2.2, 0, 2.2])) })),
    ),
    file.part('mesh_plane', 'plane', 'end_place', {
      at: [PLATE.x, 0, PLATE.z],
      rotation: LYING,
      scale: [PLATE.width, PLATE.length, 2.5],
    }),
    node('hp_camera', { at: [0.07, 21.16, -6.5], rotation: [-0.4771587, 0, 0, -0.8788172] }),
    node('BG', { at: [0, -0.5, 10.36], layer: GROUND, ...solid(box(ORIGIN, [20, 1, 20])) }),
    node('fin_col', {
      at: [0, 0, -2.12],
      scale: [18, 5, 1],
      layer: PROP,
      ...solid(box(ORIGIN, [1, 1, 1])),
    }),
    file.part('Del', 'plane', 'd', {
      at: [0.0255, 0, 11.89],
      rotation: LYING_UPRIGHT,
      scale: 1.8,
      layer: DELETE,
      tag: 'del',
      ...solid(box(ORIGIN, [1.2, 1.2, 0.5])),
    }),
  ]);
}

function stage(
  file: PieceFile,
  number: 1 | 2 | 3,
  stripAt: Triple,
  stripWidth: number,
  materials: string[],
): NodeRecord {
  const strip = file.part('mesh_plane', 'plane', 'checker', {
    at: stripAt,
    rotation: LYING,
    scale: [stripWidth, 1, 1],
  });
  return file.fitted(`map_${number}`, `map_${number}`, materials, [strip]);
}
