import * as W from '../../framework';

/** Chances in percent for adverts whose remote switch is 1, which only means "on". Each switch uses one of the two. */
export const RARELY = 10;
export const ALWAYS = 100;

/** Replaces an empty value ("", [], null) with true: the server sends [] for a switch that is simply on. */
export function useEmpty(value: unknown): unknown {
  const empty = value === '' || value === null || value === undefined;
  return empty || (Array.isArray(value) && value.length === 0) ? true : value;
}

/**
 * Decides at random whether an advert may be shown. `value` is the value of its remote switch: the chance in percent,
 * or 1 or [] for the chance `whenOn`.
 */
export function isDrawn(value: unknown, whenOn: number): boolean {
  if (!value) return false;
  const rate = Number(useEmpty(value));
  return W.Ran.int(100, 0) <= (rate === 1 ? whenOn : rate);
}
