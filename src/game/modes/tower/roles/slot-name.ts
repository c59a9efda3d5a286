/**
 * Kind of figure in a slot, which is a place in a room. The value is also the index of the child node to which the
 * figure's model is added.
 */
export enum Figure {
  Hero = 0,
  Enemy = 1,
  /** A pickup, a trap or a chest. */
  Thing = 2,
}

export interface Slot {
  figure: Figure;
  /** Part of the slot's name before the first "_", for example "enemy". */
  kind: string;
  /** Part of the slot's name after the "_": a figure's number, or the operation of a pickup or trap. */
  value: string;
}

/** Names of the pickups, traps and chests that a slot can contain, in the order of their resource ids. */
export const THINGS = [
  'obstaclerotate',
  'obstaclesaw',
  'proptraps',
  'propwea1',
  'propwea2',
  'propwea3',
  'propwea4',
  'propwea5',
  'chest1',
  'chest2',
];
const FIRST_THING = 3401;

/** Parses the name of a slot, such as "enemy_12" or "propwea4_x2". Returns null if nothing stands in the slot. */
export function readSlot(name: string): Slot | null {
  const [kind, value = ''] = name.split('_');
  if (kind.includes('null')) return null;
  if (kind.includes('player')) return { figure: Figure.Hero, kind, value };
  return { figure: kind.includes('enemy') ? Figure.Enemy : Figure.Thing, kind, value };
}

/** Resource id of the pickup, trap or chest whose name occurs in `kind`; 0 if there is none. */
export function thingOf(kind: string): number {
  const place = THINGS.findIndex((word) => kind.includes(word));
  return place < 0 ? 0 : FIRST_THING + place;
}

export const isChest = (name: string): boolean => name.includes('chest');
