import * as W from '../../framework';

/** Models of the melee soldiers of the first and the last merge level. The hero starts with the first. */
export const FIRST_SOLDIER = 1001;
const LAST_SOLDIER = 1014;

/** Model of a random melee soldier, a new one at every call. */
export const anySoldier = (): number => W.Ran.int(LAST_SOLDIER, FIRST_SOLDIER);
