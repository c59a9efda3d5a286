/** From one sign of a number to the next. All lengths are those at size 1. */
export const SIGN_WIDTH = 0.075;
/** How large a number shows that has room enough, and the least of all. */
export const LARGEST = 1.5;
const LEAST = 1.04;
/** Numbers that hang further apart than this stand in lines of their own. */
const LINE = 0.13;
/** From the middle of a room to its wall. */
const WALL = 0.53;

export interface HungNumber {
  /** From the middle of the room. */
  x: number;
  height: number;
  signs: number;
}

/** Numbers are what the player compares: those of a room are as large as the walls and each other let them be. */
export function numberSize(numbers: readonly HungNumber[]): number {
  let size = LARGEST;
  const squeeze = (signs: number, room: number) => {
    size = Math.min(size, room / (signs * SIGN_WIDTH));
  };
  numbers.forEach(({ x, height, signs }, i) => {
    squeeze(signs, 2 * (WALL - Math.abs(x)));
    for (const other of numbers.slice(0, i)) {
      // With a sign's width between them: else two numbers read as one.
      if (Math.abs(other.height - height) < LINE) squeeze(other.signs + 1 + signs, 2 * Math.abs(other.x - x));
    }
  });
  return Math.max(size, LEAST);
}
