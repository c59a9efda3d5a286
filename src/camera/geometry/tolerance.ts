/** Lengths, angles and times below this count as nothing in the whole rig. */
export const EPSILON = 0.0001;
