export const degToRad = Math.PI / 180;
export const radToDeg = 180 / Math.PI;
/** Tolerance of the approximate tests: a smaller number counts as zero. */
export const tiny = 1e-6;

export const clamp01 = (v: number): number => Math.max(0, Math.min(1, v));
export const isNear = (a: number, b: number): boolean => Math.abs(b - a) < tiny;
