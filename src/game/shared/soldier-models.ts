import * as W from '../../framework';

/** Models of the soldiers who strike, from the first merge level to the last; the hero begins as the first. */
export const FIRST_SOLDIER = 1001;
const LAST_SOLDIER = 1014;

/** Drawn anew at every call. */
export const anySoldier = (): number => W.Ran.int(LAST_SOLDIER, FIRST_SOLDIER);
