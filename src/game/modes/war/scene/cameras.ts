/** Virtual cameras of the scene: low behind the hero, and above the rooms. */
export const READY_CAMERA = 0;
export const PLAY_CAMERA = 1;
/** Seconds in which the view goes over to each. */
export const BLENDS = [0, 0.5];
