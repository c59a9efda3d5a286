import type { RoleTemp } from '../../../data/design-rows';
import { NEAR } from '../../../data/soldier-types';

interface Strength {
  hp: number;
  pow: number;
}

/** Enemies grow by their own strength every so many levels, up to that of the best soldiers. */
const LEVELS_PER_STEP = 30;
const MOST_NEAR: Strength = { hp: 50000, pow: 5400 };
const MOST_FAR: Strength = { hp: 25000, pow: 8000 };

export function enemyStrength({ hp, atk, ty }: RoleTemp, grade: number): Strength {
  const factor = 1 + Math.trunc((grade - 1) / LEVELS_PER_STEP);
  const most = ty === NEAR ? MOST_NEAR : MOST_FAR;
  return { hp: Math.min(hp * factor, most.hp), pow: Math.min(atk * factor, most.pow) };
}

/** The soldier of the new-card offer is twice as strong as its row. */
export function soldierStrength({ hp, atk }: RoleTemp, kind: string): Strength {
  const factor = kind === 'videomax' ? 2 : 1;
  return { hp: hp * factor, pow: atk * factor };
}
