import type { RoleTemp } from '../../../data/design-rows';
import { NEAR } from '../../../data/soldier-types';

interface Strength {
  hp: number;
  pow: number;
}

/** Every 30 levels, an enemy's health and damage grow by their base values, up to the limits below. */
const LEVELS_PER_STEP = 30;
const MOST_NEAR: Strength = { hp: 50000, pow: 5400 };
const MOST_FAR: Strength = { hp: 25000, pow: 8000 };

export function enemyStrength({ hp, atk, ty }: RoleTemp, grade: number): Strength {
  const factor = 1 + Math.trunc((grade - 1) / LEVELS_PER_STEP);
  const most = ty === NEAR ? MOST_NEAR : MOST_FAR;
  return { hp: Math.min(hp * factor, most.hp), pow: Math.min(atk * factor, most.pow) };
}

/** Health and damage of a player's soldier. A super soldier ("videomax") has twice the values of his table row. */
export function soldierStrength({ hp, atk }: RoleTemp, kind: string): Strength {
  const factor = kind === 'videomax' ? 2 : 1;
  return { hp: hp * factor, pow: atk * factor };
}
