import * as W from '../../framework';

/** Indices of two groups of files that are loaded together: the melee and the ranged soldiers. */
const GROUPS = [4, 7];

/** Loads the soldiers of higher merge levels. */
export function loadSoldierGroups(): void {
  for (const group of GROUPS) W.LM.ls(group);
}
