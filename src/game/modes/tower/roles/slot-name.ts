/** Who or what stands in a slot; the mounts of a holder have this order, too. */
export enum Figure {
  Hero = 0,
  Enemy = 1,
  /** A pickup, a trap or a chest. */
  Thing = 2,
}

export interface Slot {
  figure: Figure;
  /** The word before the first "_". */
  kind: string;
  /** What follows: a number, or what a thing does with the hero's. */
  value: string;
}

/** Things by the words that their slots contain; the first has this resource id. */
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

/** Reads "enemy_12" or "propwea4_x2"; null for a slot in which nobody stands. */
export function readSlot(name: string): Slot | null {
  const [kind, value = ''] = name.split('_');
  if (kind.includes('null')) return null;
  if (kind.includes('player')) return { figure: Figure.Hero, kind, value };
  return { figure: kind.includes('enemy') ? Figure.Enemy : Figure.Thing, kind, value };
}

/** Resource id of a thing; 0 when there is none of that name. */
export function thingOf(kind: string): number {
  const place = THINGS.findIndex((word) => kind.includes(word));
  return place < 0 ? 0 : FIRST_THING + place;
}

export const isChest = (name: string): boolean => name.includes('chest');
