import { isChest, THINGS } from '../../../game/modes/tower/roles/slot-name';
import type { NodeRecord } from '../../../scene3d';
import type { PieceFile } from '../../kit/piece-file';
import { box, collider, node } from '../../kit/tree';
import type { LevelRow } from './levels';

const GROUND = 13;
/** Towers stand so far apart; each pair is one picture of the scene's cameras. */
const STEP = 1.7;
const FIRST = -0.85;
const MIDDLE = 1.7;
/** Edge of the landscapes: a long phone sees 7.7 units of height. */
const LANDSCAPE = 10;
/** Edge of the wall on which the finger moves. It reaches beyond the last tower. */
const WALL = 8;

/** Enemy towers for which the scene has cameras. */
const MOST_TOWERS = 3;
/** Somebody stands in the middle of a room, somebody else on its right. */
const MOST_SLOTS = 2;
const CHESTS = THINGS.filter(isChest).join('|');
const OTHERS = THINGS.filter((name) => !isChest(name)).join('|');
/** Who or what may stand there. Numbers show with four signs at most. */
const SLOT = new RegExp(`^(null|${CHESTS}|enemy_\\+?\\d{1,4}|(${OTHERS})_[-+x/]?\\d{1,3})$`);

/** A level: bare markers whose names tell the game what to build. Names and order of children are read. */
export function levelTree(file: PieceFile, number: number, [hero, ...towers]: LevelRow): NodeRecord {
  if (towers.length < 1 || towers.length > MOST_TOWERS)
    throw new Error(`level ${number} has ${towers.length} enemy towers`);
  const rooms = [[[`player_${hero}`]], ...towers.map(readTower)];
  const backdrop = (name: string, picture: string, y: number, z: number) =>
    file.part(name, 'plane', picture, { at: [MIDDLE, y, z], scale: LANDSCAPE });
  return node(`level${number}`, {}, [
    // The design table shows one of the first three, by its place.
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

/** "[enemy_5, enemy_9]; [null, enemy_3]": rooms with their slots. */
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
