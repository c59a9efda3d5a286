import type { ModeName } from '../modes';

/** Rewards for a won level: in the Home mode, and in the other two modes. */
const homeReward = (grade: number): number => 21.113 * grade ** 2 + 16.537 * grade + 62.3;
const otherReward = (grade: number): number => 150 + 10 * (grade - 1);

/** Reward for a level; a lost one pays a tenth. */
export function levelReward(mode: ModeName, grade: number, isWon: boolean): number {
  const whole = mode === 'home' ? homeReward(grade) : otherReward(grade);
  return Math.round(isWon ? whole : whole / 10);
}
