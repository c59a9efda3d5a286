export const degToRad = Math.PI / 180;
export const radToDeg = 180 / Math.PI;
/** Below this a number counts as zero in the approximate tests. */
export const tiny = 1e-6;

export const clamp01 = (v: number): number => Math.max(0, Math.min(1, v));
export const isNear = (a: number, b: number): boolean => Math.abs(b - a) < tiny;
