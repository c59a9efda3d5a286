/**
 * Indices of virtual cameras. Cameras 0 to 2 each show the tower with the same index and the next one; 3 follows the
 * hero.
 */
export const FIRST_VIEW = 0;
export const CLOSE_UP = 3;
