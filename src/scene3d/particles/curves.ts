import type { Curve, EmitterSettings, Span } from './emitter-settings';

/** Returns a fixed value as it is, or a random number from a range. */
export function pick(span: Span): number {
  return typeof span === 'number' ? span : span[0] + (span[1] - span[0]) * Math.random();
}

/** Interpolates one column of keyframes, whose column 0 is the time. Outside their range, the nearest key applies. */
function valueAt(keys: readonly number[][], time: number, column: number): number {
  let before = keys[0];
  for (let i = 0; i < keys.length; i++) {
    const key = keys[i];
    if (key[0] >= time) {
      const length = key[0] - before[0];
      return length > 0
        ? before[column] + ((key[column] - before[column]) * (time - before[0])) / length
        : key[column];
    }
    before = key;
  }
  return before[column];
}

/** Value of the curve at the given time; 1 if there is no curve or if it has no keys. */
export function factorAt(curve: Curve | undefined, time: number): number {
  return curve && curve.length > 0 ? valueAt(curve, time, 1) : 1;
}

/** Factor for a colour channel (1 is red, 2 green, 3 blue) at the given time. Without keys the factor is 1. */
export function tintAt(keys: EmitterSettings['colorOverLife'], time: number, channel: number): number {
  return keys && keys.length > 0 ? valueAt(keys, time, channel) : 1;
}
