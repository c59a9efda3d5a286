/** Virtual cameras of the scene: each shows the tower of its number and the next one, but the last follows the hero. */
export const FIRST_VIEW = 0;
export const CLOSE_UP = 3;
