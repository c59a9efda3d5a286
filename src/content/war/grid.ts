import type { Quadruple, Triple } from '../../scene3d';

/** Number of rows, and of rooms in each row. */
export type GridSize = 3 | 4 | 5;

/** Distances between neighbouring rooms: less than `REACH` in war-role-script.ts, or the hero finds no next room. */
const ACROSS = 5.65;
const AHEAD = 5.7;
/** z of the first row's centre. The hero starts at z = 0. */
const FIRST_ROW = 4.75;
/** Offset in z of doors from the midpoint between two rooms. */
const DOOR_SHIFT = 0.1;

const QUARTER_TURN: Quadruple = [0, Math.SQRT1_2, 0, -Math.SQRT1_2];

/** Removes floating-point noise, to keep it out of the files. */
const exact = (value: number): number => Math.round(value * 1e4) / 1e4;

/** Number of columns to the left of the entrance, as seen by the player. */
const leftOf = (size: GridSize): number => (size === 5 ? 2 : 1);
/** Returns the room behind the entrance. `row` is the first row of rooms. */
export const entranceOf = <Room>(row: readonly Room[]): Room => row[leftOf(row.length as GridSize)];
const columnX = (size: GridSize, column: number): number => exact((leftOf(size) - column) * ACROSS);
const rowZ = (row: number): number => exact(FIRST_ROW + row * AHEAD);

/** Centre of a room. Rows count from the entrance, columns from +x, which is the player's left. */
export const roomAt = (size: GridSize, row: number, column: number): Triple => [
  columnX(size, column),
  0,
  rowZ(row),
];

interface Door {
  at: Triple;
  /** Only set for doors between two rooms of the same row. */
  rotation?: Quadruple;
}

export const ENTRANCE: Door = { at: [0, 0, 2] };

/** All doors: one between every two neighbouring rooms, row by row, and the entrance at index 1. */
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

/** Positions of the walls around and between the rooms: x from the player's left to right, z from the entrance on. */
export const wallLines = (size: GridSize): { xs: number[]; zs: number[] } => ({
  xs: Array.from({ length: size + 1 }, (_, i) => exact(columnX(size, i) + ACROSS / 2)),
  zs: Array.from({ length: size + 1 }, (_, i) => exact(ENTRANCE.at[2] + i * AHEAD)),
});
