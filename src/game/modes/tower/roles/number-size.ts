/** Distance between the middles of neighbouring digits, in a number with the scale 1. */
export const SIGN_WIDTH = 0.075;
/** Scale of the numbers: the largest, which they have where there is enough space, and the smallest. */
export const LARGEST = 1.5;
const LEAST = 1.04;
/** Two numbers can't overlap if one is at least this much higher than the other. */
const LINE = 0.13;
/** Distance from the middle of a room to its wall. */
const WALL = 0.53;

export interface HungNumber {
  /** Offset from the middle of the room. */
  x: number;
  height: number;
  signs: number;
}

/** Common scale of all numbers in a room: the largest at which they neither overlap nor cross the walls. */
export function numberSize(numbers: readonly HungNumber[]): number {
  let size = LARGEST;
  const squeeze = (signs: number, room: number) => {
    size = Math.min(size, room / (signs * SIGN_WIDTH));
  };
  numbers.forEach(({ x, height, signs }, i) => {
    squeeze(signs, 2 * (WALL - Math.abs(x)));
    for (const other of numbers.slice(0, i)) {
      // Leaves a gap of one digit between two numbers, or they would read as one.
      if (Math.abs(other.height - height) < LINE) squeeze(other.signs + 1 + signs, 2 * Math.abs(other.x - x));
    }
  });
  return Math.max(size, LEAST);
}
