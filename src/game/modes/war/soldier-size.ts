/** Size of the soldiers in their holders. */
export const SOLDIER_SIZE = 1.5;
