import type { Quadruple, Triple } from '../../scene3d';

/** Rooms in a row, and rows. */
export type GridSize = 3 | 4 | 5;

/**
 * Between the middles of neighbours, across and away from the start. Nothing else says who is whose neighbour: the
 * hero's look reaches as far as the next room.
 */
const ACROSS = 5.65;
const AHEAD = 5.7;
/** Middle of the first row; the hero starts at 0. */
const FIRST_ROW = 4.75;
/** Doors stand a little behind the middle between two rooms. */
const DOOR_SHIFT = 0.1;

const QUARTER_TURN: Quadruple = [0, Math.SQRT1_2, 0, -Math.SQRT1_2];

/** Without the noise of floating point in the files. */
const exact = (value: number): number => Math.round(value * 1e4) / 1e4;

/** Columns to the player's left of the one at the entrance. */
const leftOf = (size: GridSize): number => (size === 5 ? 2 : 1);
/** Of the first row, what stands behind the entrance. */
export const entranceOf = <Room>(row: readonly Room[]): Room => row[leftOf(row.length as GridSize)];
const columnX = (size: GridSize, column: number): number => exact((leftOf(size) - column) * ACROSS);
const rowZ = (row: number): number => exact(FIRST_ROW + row * AHEAD);

/** Middle of a room: rows from the entrance on, columns from +x, the player's left. */
export const roomAt = (size: GridSize, row: number, column: number): Triple => [
  columnX(size, column),
  0,
  rowZ(row),
];

interface Door {
  at: Triple;
  /** Set across the way from one column to the next. */
  rotation?: Quadruple;
}

export const ENTRANCE: Door = { at: [0, 0, 2] };

/** One door between any two neighbours, row by row, with the entrance as the second. */
export function doorsOf(size: GridSize): Door[] {
  const doors: Door[] = [];
  for (let row = 0; row < size; row++) {
    for (let column = 0; column < size - 1; column++) {
      const x = exact(columnX(size, column) - ACROSS / 2);
      doors.push({ at: [x, 0, exact(rowZ(row) + DOOR_SHIFT)], rotation: QUARTER_TURN });
    }
    if (row === size - 1) break;
    for (let column = 0; column < size; column++)
      doors.push({ at: [columnX(size, column), 0, exact(rowZ(row) + AHEAD / 2 + DOOR_SHIFT)] });
  }
  doors.splice(1, 0, ENTRANCE);
  return doors;
}

/** Where walls cross: x from the player's left, z from the entrance on. Every door stands on one of these lines. */
export const wallLines = (size: GridSize): { xs: number[]; zs: number[] } => ({
  xs: Array.from({ length: size + 1 }, (_, i) => exact(columnX(size, i) + ACROSS / 2)),
  zs: Array.from({ length: size + 1 }, (_, i) => exact(ENTRANCE.at[2] + i * AHEAD)),
});
