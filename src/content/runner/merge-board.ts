/** Where the docks of the merge board stand in the finish area; x counts from the player's right. */
export const DOCK_ROWS = [8.5, 6, 3.5];
/** From the player's left to the right. The last enemies stand in the same columns. */
export const COLUMNS = [5, 2.5, 0, -2.5, -5];
/** Lies under the docks and shows a field for each. */
export const PLATE = { width: 12.55634, length: 7.438451, x: 0.0255, z: 6.165 };
