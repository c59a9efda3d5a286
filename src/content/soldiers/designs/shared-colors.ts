export const SKIN = '#ffcfa6';

/** Colours of the projectiles of ranged soldiers. Parts of their weapons have the same colour. */
export const GREEN = '#6cff5a';
export const YELLOW = '#ffe04a';
export const ORANGE = '#ff8a2a';
