import type { NodeRecord } from '../../scene3d';
import { type PieceFile, ROLE, solid } from '../kit/piece-file';
import { node, sphere } from '../kit/tree';
import { doorsOf, type GridSize, roomAt } from './grid';
import { ORDERS, type WarLevel } from './levels';
import { surroundings } from './surroundings';

/** Builds a level: surroundings, and empty markers for doors and occupants. The game needs their names and order. */
export function levelTree(file: PieceFile, name: string, level: WarLevel): NodeRecord {
  const rooms = level.rooms.split(' / ').map((row) => row.split(' '));
  const size = rooms.length as GridSize;
  return node(name, { layer: ROLE }, [
    node('env', { layer: ROLE }, surroundings(file, size, level)),
    node(
      'hp_door',
      { layer: ROLE },
      doorsOf(size).map((door) => node('maindoor', door)),
    ),
    node(
      'hp_role',
      { layer: ROLE },
      ORDERS[level.order].split(' ').map((place) => {
        const [row, column] = [...place].map(Number);
        const [x, , z] = roomAt(size, row, column);
        return node(markerName(rooms[row][column]), {
          at: [x, level.raised?.[place] ?? 0, z],
          layer: ROLE,
          ...solid(sphere([0, 1, 0], 0.5)),
        });
      }),
    ),
  ]);
}

function markerName(room: string): string {
  if (room === 'C') return 'player_chest';
  return `player_${room.startsWith('-') ? 'saw_' : ''}${room}`;
}
