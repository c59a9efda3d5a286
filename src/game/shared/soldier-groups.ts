import * as W from '../../framework';

/** Content groups with the near and the far soldiers. */
const GROUPS = [4, 7];

/** Makes the soldiers of later merge levels available. */
export function loadSoldierGroups(): void {
  for (const group of GROUPS) W.LM.ls(group);
}
