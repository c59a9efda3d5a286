import { isChest, THINGS } from '../../../game/modes/tower/roles/slot-name';
import type { NodeRecord } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { box, collider, node } from '../../kit/tree';
import type { LevelRow } from './levels';

const GROUND = 13;
/** Distance between towers. The scene has a camera for every two neighbouring towers. */
const STEP = 1.7;
const FIRST = -0.85;
const MIDDLE = 1.7;
/** Edge length of the landscape images behind the towers. It must exceed 7.7, the height that tall phones show. */
const LANDSCAPE = 10;
/** Edge length of the invisible wall along which the player drags the hero. It extends beyond the last tower. */
const WALL = 8;

/** Maximum number of enemy towers; the scene has no cameras for more. */
const MOST_TOWERS = 3;
/** Maximum number of occupants in a room, besides the hero: one in the middle, one on the right. */
const MOST_SLOTS = 2;
const CHESTS = THINGS.filter(isChest).join('|');
const OTHERS = THINGS.filter((name) => !isChest(name)).join('|');
/** Pattern for an occupant of a room, e.g. "enemy_12", or "null". The game can show only four digits and signs. */
const SLOT = new RegExp(`^(null|${CHESTS}|enemy_\\+?\\d{1,4}|(${OTHERS})_[-+x/]?\\d{1,3})$`);

/**
 * Builds a level: the landscape, the feet of the towers, and empty markers for rooms and occupants. The game relies on
 * the markers' names and order.
 */
export function levelTree(file: PieceFile, number: number, [hero, ...towers]: LevelRow): NodeRecord {
  if (towers.length < 1 || towers.length > MOST_TOWERS)
    throw new Error(`level ${number} has ${towers.length} enemy towers`);
  const rooms = [[[`player_${hero}`]], ...towers.map(readTower)];
  const backdrop = (name: string, picture: string, y: number, z: number) =>
    file.part(name, 'plane', picture, { at: [MIDDLE, y, z], scale: LANDSCAPE });
  return node(`level${number}`, {}, [
    // The game shows one of the first three child nodes: the column `bg` of the level table has its index.
    node('env', {}, [
      backdrop('env3', 'env4', 1.23, -20),
      backdrop('env2', 'env2', 2.06, -20),
      backdrop('env1', 'env1', 2.2, -5),
      node('col', {
        at: [MIDDLE, 2.2, -1.1],
        scale: WALL,
        layer: GROUND,
        components: [collider(false, box([0, 0, 0], [1, 1, 0]))],
      }),
    ]),
    ...rooms.map((_, i) => foot(file, FIRST + i * STEP)),
    node('Hp', {}, rooms.map(towerNode)),
  ]);
}

/** Parses the rooms of a tower, each with its occupants, e.g. "[enemy_5, enemy_9]; [null, enemy_3]". */
const readTower = (text: string): string[][] => text.split('; ').map(readRoom);

function readRoom(text: string): string[] {
  const slots = text.slice(1, -1).split(', ');
  const isEmpty = slots.every((slot) => slot === 'null');
  if (isEmpty || slots.length > MOST_SLOTS || !slots.every((slot) => SLOT.test(slot)))
    throw new Error(`"${text}" is no room of a tower`);
  return slots;
}

const foot = (file: PieceFile, x: number): NodeRecord =>
  node('room_bottom', { at: [x, 0.625, -1] }, [
    file.part('mesh_plane (4)', 'plane', 'room_bottom', { at: [0, -0.445, -0.01], scale: 1.4 }),
  ]);

const towerNode = (rooms: string[][], i: number): NodeRecord =>
  node(`tower_${i}`, { at: [FIRST + i * STEP, 0, 0] }, [
    node('hp_area'),
    node(
      'hp',
      {},
      rooms.map((slots) =>
        node(
          'hp_room',
          {},
          slots.map((slot) => node(slot)),
        ),
      ),
    ),
  ]);
