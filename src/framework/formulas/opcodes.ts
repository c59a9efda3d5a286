const LARGE = 9e9;
const smallest = (...values: number[]) => Math.min(LARGE, ...values);
const largest = (...values: number[]) => Math.max(-LARGE, ...values);

/** Operations that need the tables: the value of a cell, and the sum of a rectangle of cells. */
export const CELL = 101;
export const CELL_SUM = 105;
/** Operation that calls a function of the game. */
export const CALL = 0;

/** Operations on numbers, by the code at the start of an expression. */
export const OPERATIONS: Readonly<Record<number, (...values: number[]) => number>> = {
  1: (...values) => values.reduce((sum, value) => sum + value, 0),
  2: (first = 0, ...others) => others.reduce((rest, value) => rest - value, first),
  3: (...values) => values.reduce((product, value) => product * value, 1),
  4: smallest,
  5: largest,
  6: largest,
  7: largest,
  8: Math.sin,
  9: Math.cos,
  10: Math.tan,
  11: Math.sqrt,
  12: Math.exp,
  13: Math.log,
  14: (value) => Math.log(value) / Math.LN10,
  15: Math.abs,
  16: Math.round,
  17: Math.floor,
  18: Math.ceil,
  32: (first, second) => first / second,
  33: (first, second) => first ** second,
  34: () => Math.random(),
  35: (first, second) => Math.round(first + Math.random() * second),
};
