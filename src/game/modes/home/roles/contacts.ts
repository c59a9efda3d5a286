/** Parts of obstacles kill on contact if their name contains one of these words. */
const DEADLY = ['horizontalobstacle', 'Saw', 'top_silindir', 'saw', 'spikeobstacle'];

/**
 * What a crowd member has touched, by the node's name: "shooter" is a ranged enemy, who has the same name as a ranged
 * soldier of the player; "piece" is any part of the track whose own script decides what happens.
 */
export function contactOf(name: string): 'shooter' | 'finish' | 'deadly' | 'piece' {
  if (name.includes('PlayerRange')) return 'shooter';
  if (name.includes('fin_col')) return 'finish';
  return DEADLY.some((word) => name.includes(word)) ? 'deadly' : 'piece';
}

/** True for a melee soldier of the player: he kills enemies on the track by contact. */
export const fellsEnemies = (name: string): boolean =>
  name.includes('Player') && !name.includes('PlayerRange');
