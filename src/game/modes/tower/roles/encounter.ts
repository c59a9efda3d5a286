import { type GateOperation, GateSign, readOperation } from '../../operation';
import { Figure, isChest, type Slot } from './slot-name';
import type { TowerMainRole } from './tower-main-role';

/** The number of an enemy, or what a thing does; a chest does nothing. */
export function strengthOf({ figure, kind, value }: Slot): GateOperation {
  if (figure === Figure.Thing && isChest(kind)) return { com: GateSign.none, value: 0 };
  if (figure === Figure.Thing) return readOperation(value, GateSign.plus);
  return { com: GateSign.plus, value: Number.parseInt(value, 10) };
}

/** Who is not weaker than the hero beats him. */
export const isBeaten = (enemy: number, hero: number): boolean => enemy < hero;

/** The hero meets somebody in a room, or something. */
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
