/** Obstacles kill by the names of their parts. */
const DEADLY = ['horizontalobstacle', 'Saw', 'top_silindir', 'saw', 'spikeobstacle'];

/** What a node on the track means to a member of the crowd, by its name; "piece" asks the node itself. */
export function contactOf(name: string): 'shooter' | 'finish' | 'deadly' | 'piece' {
  if (name.includes('PlayerRange')) return 'shooter';
  if (name.includes('fin_col')) return 'finish';
  return DEADLY.some((word) => name.includes(word)) ? 'deadly' : 'piece';
}

/** Track enemies fall to the soldiers who strike. */
export const fellsEnemies = (name: string): boolean =>
  name.includes('Player') && !name.includes('PlayerRange');
