export const SKIN = '#ffcfa6';

/** Shots are green, yellow or orange; what a soldier shoots with wears that colour. */
export const GREEN = '#6cff5a';
export const YELLOW = '#ffe04a';
export const ORANGE = '#ff8a2a';
