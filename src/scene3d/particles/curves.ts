import type { Curve, EmitterSettings, Span } from './emitter-settings';

/** One of the values of a span. */
export function pick(span: Span): number {
  return typeof span === 'number' ? span : span[0] + (span[1] - span[0]) * Math.random();
}

/** Column `column` of keys that start with their time; before the first and after the last key its value. */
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

/** A curve that is missing or has no keys changes nothing. */
export function factorAt(curve: Curve | undefined, time: number): number {
  return curve && curve.length > 0 ? valueAt(curve, time, 1) : 1;
}

/** Channel 1 red, 2 green, 3 blue. */
export function tintAt(keys: EmitterSettings['colorOverLife'], time: number, channel: number): number {
  return keys && keys.length > 0 ? valueAt(keys, time, channel) : 1;
}
