/** z positions of the merge board's rows, in the finish area. A dock is one cell of the board. */
export const DOCK_ROWS = [8.5, 6, 3.5];
/** x positions of the merge board's columns, from the player's left. Enemies opposite stand in the same columns. */
export const COLUMNS = [5, 2.5, 0, -2.5, -5];
/** Size and position of the image on the ground that marks the cells of the merge board. */
export const PLATE = { width: 12.55634, length: 7.438451, x: 0.0255, z: 6.165 };
