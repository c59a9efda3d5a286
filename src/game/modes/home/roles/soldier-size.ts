/** Scale of every soldier in the world; on the track the crowd's node has it for all. */
export const SOLDIER_SIZE = 1.8;
/** Soldiers of these names are made larger than the others. */
const LARGE = ['enemy12', 'enemy17'];
const LARGE_SIZE = 1.1;

/** Scale of a soldier on the merge board. */
export const boardSize = ({ name }: { name: string }): number =>
  LARGE.includes(name) ? LARGE_SIZE : SOLDIER_SIZE;
