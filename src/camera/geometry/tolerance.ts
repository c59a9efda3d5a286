/** Lengths, angles and times below this count as zero in the whole camera rig. */
export const EPSILON = 0.0001;
