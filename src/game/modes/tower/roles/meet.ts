import { isBeaten } from './encounter';
import { Figure, isChest } from './slot-name';
import type { TowerMainRole } from './tower-main-role';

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
