/** The two types of soldiers (`ty` of their rows): those who strike, and those who shoot. */
export const NEAR = 1;
export const FAR = 2;

/** Where the highest merge level is kept that the player has had of a type. */
export const bestLevelKey = (type: number) => (type === NEAR ? 'near_level' : 'far_level');
