/** Indices of the virtual cameras: one low behind the hero, one above the rooms. */
export const READY_CAMERA = 0;
export const PLAY_CAMERA = 1;
/** Seconds of the blend to each camera. */
export const BLENDS = [0, 0.5];
