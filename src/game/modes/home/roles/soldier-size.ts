/** Scale of every soldier in the world; on the track the crowd's node has it for all. */
export const SOLDIER_SIZE = 1.8;
