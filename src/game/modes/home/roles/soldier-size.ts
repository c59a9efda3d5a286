/** World scale of normal soldiers. On the track, the crowd's node has this scale and its members have scale 1. */
export const SOLDIER_SIZE = 1.8;
/** Names of extra large models. At present, no model in the game has such a name. */
const LARGE = ['enemy12', 'enemy17'];
/** Scale of the extra large models on the merge board, smaller to make up for their size. */
const LARGE_SIZE = 1.1;

/** Scale of a soldier on the merge board. */
export const boardSize = ({ name }: { name: string }): number =>
  LARGE.includes(name) ? LARGE_SIZE : SOLDIER_SIZE;
