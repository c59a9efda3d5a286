/** Indexes of the scene's virtual cameras: behind the crowd, and above the merge board. A third one is unused. */
export const TRACK_CAMERA = 0;
export const FINISH_CAMERA = 1;
/** Seconds of the blend to each virtual camera, by index. */
export const BLENDS = [0, 0.5, 0.5];
