/** Scale of the soldiers' models in the War mode. */
export const SOLDIER_SIZE = 1.5;
