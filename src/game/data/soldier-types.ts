/** Soldier types, as in the column `ty` of their table: melee and ranged. */
export const NEAR = 1;
export const FAR = 2;

/** Save key of the highest merge level that the player has reached with a soldier type. */
export const bestLevelKey = (type: number) => (type === NEAR ? 'near_level' : 'far_level');
