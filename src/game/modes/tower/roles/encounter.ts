import { crowdChange, type GateOperation, GateSign, readOperation } from '../../operation';
import { Figure, isChest, type Slot } from './slot-name';

/** The number of an enemy, or what a thing does; a chest does nothing. */
export function strengthOf({ figure, kind, value }: Slot): GateOperation {
  if (figure === Figure.Thing && isChest(kind)) return { com: GateSign.none, value: 0 };
  if (figure === Figure.Thing) return readOperation(value, GateSign.plus);
  return { com: GateSign.plus, value: Number.parseInt(value, 10) };
}

/** Who is not weaker than the hero beats him. */
export const isBeaten = (enemy: number, hero: number): boolean => enemy < hero;

/** The hero's number after a meeting; at 0 he has fallen. */
export function afterMeeting(slot: Slot, hero: number): number {
  const strength = strengthOf(slot);
  if (slot.figure === Figure.Enemy && !isBeaten(strength.value, hero)) return 0;
  return Math.max(0, hero + crowdChange(strength, hero));
}
