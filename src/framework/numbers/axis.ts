/** Axis of the world (W) or of a node's local space (L). */
export enum Axis {
  None = 0,
  WZ = 1,
  WY = 2,
  WX = 3,
  LZ = 4,
  LY = 5,
  LX = 6,
}
