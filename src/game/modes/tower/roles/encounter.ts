import { type GateOperation, GateSign, readOperation } from '../../operation';
import { Figure, isChest, type Slot } from './slot-name';
import type { TowerMainRole } from './tower-main-role';

/**
 * Operation that an occupant of a room applies to the hero's number: a beaten enemy adds his own number, a pickup or
 * trap has its own operation, a chest changes nothing.
 */
export function strengthOf({ figure, kind, value }: Slot): GateOperation {
  if (figure === Figure.Thing && isChest(kind)) return { com: GateSign.none, value: 0 };
  if (figure === Figure.Thing) return readOperation(value, GateSign.plus);
  return { com: GateSign.plus, value: Number.parseInt(value, 10) };
}

/** True if the hero beats the enemy. An enemy with an equal number beats the hero. */
export const isBeaten = (enemy: number, hero: number): boolean => enemy < hero;

/** Starts the hero's encounter with an enemy, a pickup, a trap or a chest. */
export function meet(hero: TowerMainRole, other: TowerMainRole): void {
  if (other.isplayer === Figure.Enemy) {
    if (isBeaten(other.hp, hero.hp)) hero.goAttack(other);
    else {
      other.goAttack(hero);
      hero.behert(other.hp);
    }
    return;
  }
  if (isChest(other.model?.name ?? '')) hero.goAdd();
  else hero.behert(-other.getAddNum(hero.hp), true);
  other.goDead();
}
