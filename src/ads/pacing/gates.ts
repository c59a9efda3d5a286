import * as W from '../../framework';

/** Percent of the requests that a gate lets through while its switch is merely on. */
export const RARELY = 10;
export const ALWAYS = 100;

/** An empty value is a switch that is merely on; operators' data has it as text, list or nothing. */
export function useEmpty(value: unknown): unknown {
  const empty = value === '' || value === null || value === undefined;
  return empty || (Array.isArray(value) && value.length === 0) ? true : value;
}

/** Draws whether an advert comes: a switch of 1 means `whenOn`, any other value is the percentage itself. */
export function isDrawn(value: unknown, whenOn: number): boolean {
  if (!value) return false;
  const rate = Number(useEmpty(value));
  return W.Ran.int(100, 0) <= (rate === 1 ? whenOn : rate);
}
