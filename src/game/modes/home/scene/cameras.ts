/** Virtual cameras of the scene: behind the crowd, and above the merge board. No phase asks for the third. */
export const TRACK_CAMERA = 0;
export const FINISH_CAMERA = 1;
/** Seconds in which the view goes over to each. */
export const BLENDS = [0, 0.5, 0.5];
